namespace Spindrift.Framework;

/// <summary>
/// What a fetch comes to. Every device is to end with the same: the server's records in the server's order, and after them what it
/// has not sent yet. Deltas add up in any order. This device's own changes are applied again where the order matters: all that
/// follow a value which has been set anew, and a value that follows anything of another device.
/// </summary>
/// <param name="Modifications">Null when nothing is to be applied.</param>
/// <param name="MaxIDs">
/// Null when nothing has come. A record that this version cannot read does not count as received: it comes again, until one can.
/// </param>
sealed record ServerNews(List<UDModification>? Modifications, Dictionary<string, int>? MaxIDs)
{
    /// <summary>
    /// The server counts how often a merge has replaced the progress that a device knows, and says so in each answer. The device keeps
    /// the count among the ids that it has received; while the two differ, every answer is the whole history.
    /// </summary>
    const string Merges = "merges";

    /// <summary>Null for an answer that is of no use.</summary>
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

        // A server that has lost what it once had must not make the device lose it too.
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
