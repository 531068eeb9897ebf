namespace Spindrift.Framework;

/// <summary>
/// The result of a fetch. All devices must arrive at the same state: the server's records in the server's order, followed by their own
/// unsent ones. Deltas can be added in any order. Where the order matters, this device's own changes are applied again: those after a value
/// that was set, and values set after a change from another device.
/// </summary>
/// <param name="Modifications">Null if there is nothing to apply.</param>
/// <param name="MaxIDs">Null if nothing was received. Records that this version cannot read do not count as received, and are sent again
/// until a version can.</param>
sealed record ServerNews(List<UDModification>? Modifications, Dictionary<string, int>? MaxIDs)
{
    /// <summary>
    /// The server counts how often a merge has replaced the progress of a device, and includes the count in each answer. The device stores
    /// it with the received ids; while the two differ, each answer contains the whole history.
    /// </summary>
    const string Merges = "merges";

    /// <summary>Reads an answer; null if it is invalid.</summary>
    public static ServerNews? Read(JSONNode answer, bool fullReload, string self, FileModificationsStorage log)
    {
        if (ModificationInfo.FromJSON(answer) is not { } all) return null;
        var known = log.GetLastestAppliedIDs();
        var merges = answer.Member(Merges)?.AsInt;
        var isReplaced = merges != null && merges != known.GetValueOrDefault(Merges);
        var isWhole = fullReload || isReplaced;
        var records = all.DistinctBy(static record => (record.device_id, record.id))
            .Where(record => record.device_id != null && (isWhole || record.id > known.GetValueOrDefault(record.device_id, -1))).ToList();

        Dictionary<string, int> ids = [], read = [];
        foreach (var record in records) Note(record, ids);
        if (merges != null && isWhole) ids[Merges] = read[Merges] = merges.Value;

        // If the server has lost data, the device must keep its own.
        if (fullReload && !isReplaced
            && (records.Count == 0 || merges != null && known.Any(had => had.Value > ids.GetValueOrDefault(had.Key))))
            return new ServerNews(null, null);

        var taken = ids.GetValueOrDefault(self, isWhole ? -1 : known.GetValueOrDefault(self, -1));
        var modifications = ToApply(records.Concat(log.Records.Where(record => record.id > taken)), self, isWhole, read);
        return new ServerNews(isWhole || modifications.Count > 0 ? modifications : null, read.Count > 0 ? read : null);
    }

    static void Note(ModificationInfo record, Dictionary<string, int> ids)
    {
        if (record.device_id is { } device) ids[device] = Math.Max(record.id, ids.GetValueOrDefault(device));
    }

    static List<UDModification> ToApply(
        IEnumerable<ModificationInfo> records, string self, bool isWhole, Dictionary<string, int> read)
    {
        var modifications = isWhole ? new WholeHistory() : new List<UDModification>();
        HashSet<ModificationInfo.Target> changed = [], set = [];
        foreach (var record in records)
        {
            var isOwn = (record.device_id ?? self) == self;
            var isKnown = isOwn && !isWhole && !(record.IsSetting ? changed : set).Contains(record.Field);
            var modification = isKnown ? null : record.ToUDModification();
            if (isKnown || modification != null) Note(record, read);
            else DebugConsole.LogConsoleOnly("Bad modification: " + record, LogLevel.Error);
            if (modification is null) continue;
            modifications.Add(modification);
            changed.Add(record.Field);
            if (record.IsSetting) set.Add(record.Field);
        }
        return modifications;
    }
}
