using System.Globalization;
using System.Text;

namespace Spindrift.Framework;

/// <summary>
/// Stores the log in a file that is saved together with the player's data. A record stays open until it is handed out, and absorbs further
/// changes of its field; then it is sealed, since the server may have received it. No more are sealed until those are confirmed, so each
/// field has at most two records.
/// </summary>
public sealed class FileModificationsStorage : BaseModificationsStorage
{
    public const string DATA_FILE_NAME = "unsynced.json";
    public const int MAX_DATA_FILE_SIZE = 50 * 1024 * 1024;

    /// <summary>Preference with the first open id; records with a lower one are sealed.</summary>
    public const string FirstOpenKey = "firstOpenModificationKey";

    readonly SaveFile _file;

    /// <summary>The records by id, lowest first.</summary>
    readonly OrderedDictionary<int, ModificationInfo> _records = [];
    readonly Dictionary<ModificationInfo.Target, ModificationInfo> _open = [];
    readonly JsonPieces<int> _texts = new();

    /// <summary>How many records were requested; null if none.</summary>
    int? _wanted;
    bool _isWantedTaken;

    public FileModificationsStorage(
        string deviceID, IModificationCompactificator[] compactificators, Action<ModificationInfo[]> getCallback,
        Action<List<int>>? deleteCallback) : base(deviceID, getCallback, deleteCallback)
    {
        _file = new SaveFile(DATA_FILE_NAME, MakeContent);
        _file.Written += OnWritten;
        if (_file.Read(Parse) is { Count: > 0 } stored) Load(stored, compactificators);
    }

    /// <summary>All unconfirmed records, oldest first.</summary>
    public IReadOnlyList<ModificationInfo> Records => _records.Values;

    static int FirstOpen => Preferences.GetInt(FirstOpenKey);

    public override void StoreModification(UDModification modification, bool flush)
    {
        var field = ModificationInfo.Target.Of(modification);
        if (field.ModelType != ModificationsSyncConstants.UNKNOWN_MODEL_TYPE)
        {
            if (_open.TryGetValue(field, out var record))
            {
                record.Absorb(modification);
                _texts.Forget(record.id);
            }
            else
            {
                _open[field] = record = new ModificationInfo(modification, NextModificationID);
                _records[record.id] = record;
            }
            _file.MarkChanged();
        }
        if (flush) FlushModifications();
    }

    public override void StoreModifications(IReadOnlyList<UDModification> modifications, bool flush)
    {
        foreach (var modification in modifications) StoreModification(modification, flush);
    }

    public override void FlushModifications() => Saving.Soon();

    /// <summary>
    /// Calls back when the records and their seal are on disk: if the game is killed, this device must still know what the server may have
    /// received.
    /// </summary>
    public override void GetStoredModifications(int amount)
    {
        if (_records.Count == 0)
        {
            getModificationsCallback([]);
            return;
        }
        (_wanted, _isWantedTaken) = (amount > 0 ? amount : int.MaxValue, false);
        if (Records[0].id >= FirstOpen)
        {
            foreach (var record in Records.Take(_wanted.Value))
            {
                _open.Remove(record.Field);
                Preferences.Set(FirstOpenKey, record.id + 1);
            }
        }
        _file.SaveSoon();
    }

    public override void DeleteModificationsFromStorage(List<int> ids)
    {
        Delete(ids);
        deleteModificationsCallback?.Invoke(ids);
    }

    public override void DeleteAllModificationsFromStorage() => Delete([.. _records.Keys]);

    static JSONClass? Parse(string text)
    {
        var length = Encoding.UTF8.GetByteCount(text);
        if (length <= MAX_DATA_FILE_SIZE) return StrictJson.ReadObject(text);
        Log.Warning($"{DATA_FILE_NAME} is too big ({length} bytes), discarding it");
        return [];
    }

    void Load(JSONClass stored, IModificationCompactificator[] compactificators)
    {
        var (now, firstOpen) = (TimeUtils.GetUnixTimeStamp(), FirstOpen);
        var records = new List<ModificationInfo>();
        foreach (var (key, json) in stored)
        {
            if (!int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out var id) || json is not JSONClass) continue;
            records.Add(new ModificationInfo(json) { id = id, device_id = null });
            records[^1].apply_time = Math.Min(records[^1].apply_time, now);
            KeepNextIDAbove(id);
        }
        records.Sort(static (a, b) => a.id.CompareTo(b.id));
        var open = new LinkedList<int>();
        foreach (var record in records)
            if (_records.TryAdd(record.id, record) && record.id >= firstOpen) open.AddLast(record.id);
        foreach (var compactificator in compactificators) compactificator.TryShrink(_records, open);
        foreach (var id in open) _open[_records[id].Field] = _records[id];
    }

    void Delete(List<int> ids)
    {
        foreach (var id in ids)
        {
            if (_records.Remove(id, out var record) && _open.GetValueOrDefault(record.Field) == record) _open.Remove(record.Field);
            _texts.Forget(id);
        }
        _file.SaveSoon();
    }

    byte[] MakeContent()
    {
        _isWantedTaken = _wanted != null;
        return _texts.Join(_records.Keys, id => _records[id].ToJson(deviceID: null));
    }

    /// <summary>Called after a save; a failed one is repeated automatically.</summary>
    void OnWritten(bool isWritten)
    {
        if (!isWritten || !_isWantedTaken || _wanted is not { } amount) return;
        (_wanted, _isWantedTaken) = (null, false);
        getModificationsCallback([.. Records.TakeWhile(static record => record.id < FirstOpen).Take(amount)]);
    }
}
