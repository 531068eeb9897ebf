using static Spindrift.Framework.ModificationsSyncConstants;

namespace Spindrift.Dormant;

/// <summary>
/// Logs modifications in a database, one row each, written immediately in the background and never merged. One operation runs at a time; of
/// the waiting ones, inserts come first, then deletions, then the read.
/// </summary>
public sealed class SQLiteModificationsStorage : BaseModificationsStorage
{
    const string Table = "modifications";

    /// <summary>Precedes every statement, so that the table exists even after a first start, a reset or a repair.</summary>
    const string Create = $"CREATE TABLE IF NOT EXISTS {Table} (id INTEGER PRIMARY KEY, model_name TEXT, model_type TEXT, "
        + "field_name TEXT, field_value TEXT, field_delta TEXT, apply_time INTEGER, is_string INTEGER);";

    /// <summary>Ordered by id, whatever the clock did: the server ignores ids lower than the last it has received.</summary>
    const string Select = $"{Create} SELECT * FROM {Table} ORDER BY id ASC LIMIT 10";

    readonly List<ModificationInfo> _pending = [];
    readonly List<int> _idsForDeleting = [];
    bool _isBusy, _isReadRequested;

    /// <summary>Incremented when the log is emptied, so that rows whose insertion failed before that are not written again.</summary>
    int _timesEmptied;

    public SQLiteModificationsStorage(string deviceID, Action<ModificationInfo[]> getCallback, Action<List<int>>? deleteCallback)
        : base(deviceID, getCallback, deleteCallback)
    {
        try
        {
            if (Database.ExecuteQuery($"{Create} SELECT MAX(id) AS m FROM {Table}")[0].Int("m") is { } highest) KeepNextIDAbove(highest);
        }
        catch (UniversalSqliteException e)
        {
            Log.Exception(e);
        }
    }

    static ISqliteDatabase Database => SqliteDatabaseManager.Instance.GetDatabase(DATABASE_NAME);

    public override void StoreModification(UDModification modification, bool flush) => StoreModifications([modification], flush);

    public override void StoreModifications(IReadOnlyList<UDModification> modifications, bool flush)
    {
        foreach (var modification in modifications)
            if (ModificationInfo.Target.Of(modification).ModelType != UNKNOWN_MODEL_TYPE)
                _pending.Add(new ModificationInfo(modification, NextModificationID));
        PerformDelayedOperations();
    }

    /// <summary>Writes the rows that the database has refused; all others are already stored.</summary>
    public override void FlushModifications() => PerformDelayedOperations();

    /// <summary>Returns the oldest ten modifications, whatever the amount requested; none if they cannot be read.</summary>
    public override void GetStoredModifications(int amount)
    {
        _isReadRequested = true;
        PerformDelayedOperations();
    }

    public override void DeleteModificationsFromStorage(List<int> ids)
    {
        _idsForDeleting.AddRange(ids);
        PerformDelayedOperations();
    }

    public override void DeleteAllModificationsFromStorage()
    {
        _timesEmptied++;
        _pending.Clear();
        Database.ExecuteNonQuery($"{Create} DELETE FROM {Table}");
    }

    static SqlStatement RowOf(ModificationInfo record) => SqlStatement.InsertOrReplace(Table,
    [
        (KEY_MOD_ID, record.id), (KEY_MODEL_NAME, record.model_name), (KEY_MODEL_TYPE, record.model_type),
        (KEY_FIELD_NAME, record.field_name), (KEY_FIELD_VALUE, record.field_value), (KEY_FIELD_DELTA, record.field_delta),
        (KEY_APPLY_TIME, record.apply_time), (KEY_IS_STRING, record.is_string ? 1 : 0),
    ]);

    static ModificationInfo RecordOf(DataRow row)
    {
        return new()
        {
            id = Narrowed(KEY_MOD_ID),
            model_name = row.Text(KEY_MODEL_NAME) ?? "",
            model_type = row.Text(KEY_MODEL_TYPE) ?? UNKNOWN_MODEL_TYPE,
            field_name = row.Text(KEY_FIELD_NAME) ?? "",
            field_value = row.Text(KEY_FIELD_VALUE) ?? JSON_NULL_VALUE,
            field_delta = row.Text(KEY_FIELD_DELTA) ?? JSON_NULL_VALUE,
            apply_time = Math.Min(Narrowed(KEY_APPLY_TIME), TimeUtils.GetUnixTimeStamp()),
            is_string = row.Number(KEY_IS_STRING) is not (null or 0),
        };

        int Narrowed(string column)
        {
            if (row.Int(column) is { } number) return number;
            Log.Error($"int overflow ({column} of modification): {row[column]}");
            return -1;
        }
    }

    /// <param name="mayInsert">False right after a failed insert, which is repeated at the next request.</param>
    void PerformDelayedOperations(bool mayInsert = true)
    {
        if (_isBusy) return;
        if (mayInsert && _pending.Count > 0) Insert();
        else if (_idsForDeleting.Count > 0) Delete();
        else if (_isReadRequested) Read();
    }

    void Insert()
    {
        var (records, timesEmptied) = (_pending.ToArray(), _timesEmptied);
        _pending.Clear();
        _isBusy = true;
        Database.BeginExecuteNonQuery([Create, .. records.Select(RowOf)], isDone =>
        {
            if (isDone)
            {
                SetLatestAppliedIDs(new() { [deviceID] = records[^1].id });
                RaiseOnModificationsSaved(records);
            }
            else if (timesEmptied == _timesEmptied)
            {
                _pending.InsertRange(0, records);
            }
            GoOn(mayInsert: isDone);
        });
    }

    /// <summary>Deletes confirmed rows. If that fails they are sent again, and the server recognises their ids.</summary>
    void Delete()
    {
        List<int> ids = [.. _idsForDeleting];
        _idsForDeleting.Clear();
        _isBusy = true;
        Database.BeginExecuteNonQuery([Create, .. SqlStatement.DeleteByIds(Table, ids)], _ =>
        {
            Events.Tell(deleteModificationsCallback, ids);
            GoOn();
        });
    }

    void Read()
    {
        _isBusy = true;
        Database.BeginExecuteQuery(Select, table =>
        {
            _isReadRequested = false;
            Events.Tell(getModificationsCallback, table is null ? [] : [.. table.Rows.Select(RecordOf)]);
            GoOn();
        });
    }

    void GoOn(bool mayInsert = true)
    {
        _isBusy = false;
        PerformDelayedOperations(mayInsert);
    }
}
