/*
 * Writes events to a table and keeps the count of stored rows up to date for readers. The
 * constructor starts to open the table; until that succeeds, events wait in a list in memory,
 * which the callback of the opening then writes out. Each write also trims the oldest rows, and a
 * failed write goes back through the waiting list and a new opening.
 */
using Spindrift.Analytics;

namespace Spindrift.Dormant;

/// <summary>Stores events in a database, for a game that should not keep them in memory.</summary>
public sealed class SQLiteEventStorage : BaseEventStorage
{
    public const string DB_NAME = "events.sqlite";

    const string Table = "event_data";
    const int MAX_TRY_ITERATIONS = 3;

    readonly ISqliteDatabase _db = SqliteDatabaseManager.Instance.GetDatabase(DB_NAME);
    readonly List<Event> _pendingEvents = [];
    bool _dbLoaded;
    int _tryIteration;
    volatile int _storedEventsCount;

    public SQLiteEventStorage() => Open();

    public override int StoredEventsCount => _storedEventsCount;

    public override void StoreEvent(Event e, bool forceSendAfterStorage) => Write([e], forceSendAfterStorage);

    public override StoredEvent[] GetEvents(int amount) =>
    [
        .. from row in _db.ExecuteQuery(new($"SELECT id, name, datetime, args FROM {Table} ORDER BY id LIMIT $1", amount)).Rows
           select new StoredEvent(row.Int("id") ?? 0, row.Text("name") ?? "", row.Text("datetime") ?? "", row.Text("args") ?? ""),
    ];

    public override void DeleteEvents(int[] ids)
    {
        if (ids.Length == 0) return;
        _db.ExecuteNonQuery(SqlStatement.DeleteByIds(Table, ids));
        TakeCount(_db.ExecuteQuery(Counting));
    }

    static SqlStatement Counting => $"SELECT COUNT(*) AS count FROM {Table}";

    /// <summary>
    /// A missing result or count leaves the last known count in place.
    /// </summary>
    void TakeCount(DataTable? counted) => _storedEventsCount = counted?[0].Int("count") ?? _storedEventsCount;

    void Open() => _db.BeginExecuteNonQuery(
        $"CREATE TABLE IF NOT EXISTS {Table} (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT, datetime TEXT, args TEXT)", isOpen =>
        {
            // The list is copied and emptied before the write, because Write puts the events back
            // into it if the table did not open.
            Event[] pending = [.. _pendingEvents];
            _pendingEvents.Clear();
            _dbLoaded = isOpen;
            Write(pending, force: false);
        });

    void Write(Event[] events, bool force)
    {
        if (!_dbLoaded)
        {
            // Once the list is full, Take gets zero and new events are dropped, while the older
            // ones stay.
            _pendingEvents.AddRange(events.Take(MostEvents - _pendingEvents.Count));
            return;
        }
        // The last statement keeps the newest MostEvents rows. With a limit of 3 and ids 1 to 5,
        // the offset finds id 2, so ids 1 and 2 go; with 3 rows or fewer it finds none and deletes
        // nothing.
        List<SqlStatement> statements =
        [
            .. events.Select(static e =>
                new SqlStatement($"INSERT INTO {Table} (name, datetime, args) VALUES ($1, $2, $3)", e.Name, e.Datetime, e.ArgsJson)),
            new($"DELETE FROM {Table} WHERE id <= (SELECT id FROM {Table} ORDER BY id DESC LIMIT 1 OFFSET $1)", MostEvents),
        ];
        _db.BeginExecuteNonQuery(statements, isWritten =>
        {
            // A success doesn't reset the counter, so the storage reopens at most three times in
            // its life.
            if (isWritten) CountAndTell(force);
            else if (_tryIteration++ < MAX_TRY_ITERATIONS) Reopen(events);
        });
    }

    void CountAndTell(bool force) => _db.BeginExecuteQuery(Counting, counted =>
    {
        TakeCount(counted);
        RaiseEventCountChanged(force);
    });

    void Reopen(Event[] unwritten)
    {
        // Must come before Write, which then queues the events instead of trying the database
        // again.
        _dbLoaded = false;
        Write(unwritten, force: false);
        Open();
    }
}
