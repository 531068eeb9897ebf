/*
 * Runs SQL against one database file, one operation at a time, from whichever thread calls. A
 * direct call takes the lock in InTurn, first executes what Begin has queued and then its own
 * work, so calls keep their order. Begin queues work, has a background turn drain the queue, and
 * posts the result to the main thread. Write and Read pass their statements to Persist, which
 * makes each attempt through On.
 */
using System.Collections.Concurrent;

namespace Spindrift.Dormant;

/// <summary>A database in the player's folder. Each operation opens the file and closes it again.</summary>
public partial class BaseSqliteDatabase(string dbName) : ISqliteDatabase
{
    /// <summary>Number of retries between the first and the last attempt.</summary>
    public const int MAX_QUERY_ATTEMPTS = 10;

    readonly IDatabases _device = Game.Current.Devices.Databases;
    readonly MainThread _mainThread = Game.Current.MainThread;
    readonly string _path = FileUtils.GetSandBoxPathToFile(dbName), _packagedPath = FileUtils.GetBundlePathToFile(dbName);
    /// <summary>
    /// Held for a whole operation, retries and repair included, so two threads using this object
    /// cannot have the file open at once.
    /// </summary>
    readonly Lock _turn = new();

    /// <summary>Operations started in the background. Other operations execute these first, to keep the order.</summary>
    readonly ConcurrentQueue<Action> _begun = [];

    public event Action<ISqliteDatabase, bool>? ExecuteNonQueryCompleteEventHandler;

    public event Action<ISqliteDatabase, DataTable?>? ExecuteQueryCompleteEventHandler;

    public bool ExecuteNonQuery(SqlStatement query)
    {
        try
        {
            return ExecuteNonQuery([query]);
        }
        catch (UniversalSqliteException e)
        {
            // The list overload lets its exception through; here a full disk, a read-only file or
            // a missing table becomes a message and false.
            if (TryLogSomeExceptionsByToast(e)) return false;
            LogQuery(query);
            throw;
        }
    }

    public bool ExecuteNonQuery(IReadOnlyList<SqlStatement> queries) => InTurn(() => Write(queries));

    public DataTable ExecuteQuery(SqlStatement query) => InTurn(() => Read(query));

    public void BeginExecuteNonQuery(SqlStatement query, Action<bool>? done = null) => BeginExecuteNonQuery([query], done);

    public void BeginExecuteNonQuery(IReadOnlyList<SqlStatement> queries, Action<bool>? done = null)
    {
        // Copied because the work runs later, when the caller may have changed its list.
        SqlStatement[] taken = [.. queries];
        Begin(taken, () => Write(taken), isDone =>
        {
            Events.Tell(done, isDone);
            Events.Tell(ExecuteNonQueryCompleteEventHandler, this, isDone);
        });
    }

    public void BeginExecuteQuery(SqlStatement query, Action<DataTable?>? done = null) => Begin([query], () => Read(query), table =>
    {
        Events.Tell(done, table);
        Events.Tell(ExecuteQueryCompleteEventHandler, this, table);
    });

    public string EscapeString(string str) => str.Replace("'", "''", StringComparison.Ordinal);

    /// <summary>
    /// An empty turn suffices: taking the lock waits for the running operation, the queue is
    /// drained, and On closes its connection after each attempt.
    /// </summary>
    public void Close() => InTurn(static () => true);

    static bool TryLogSomeExceptionsByToast(UniversalSqliteException e)
    {
        var key = e.Fault switch
        {
            DatabaseFault.Disk or DatabaseFault.Full => "no_room_on_device",
            DatabaseFault.ReadOnly => "error_db_readonly",
            _ => e.IsTableMissing ? "loading_error" : null,
        };
        if (key != null) ShowError(key);
        return key != null;
    }

    static void ShowError(string key) => Toast.LogWithConsole(Localization.Get(key) ?? key, Toast.LogLevel.Error);

    static void LogQuery(SqlStatement query) => Log.Info($"Query of length: {query.Text.Length}\n{query}");

    T InTurn<T>(Func<T> work)
    {
        lock (_turn)
        {
            while (_begun.TryDequeue(out var earlier)) earlier();
            return work();
        }
    }

    void Begin<T>(SqlStatement[] queries, Func<T> work, Action<T?> answer)
    {
        _begun.Enqueue(() =>
        {
            // Stays false or null if the work throws, which is how the callback learns of a
            // failure.
            T? result = default;
            try
            {
                result = work();
            }
            catch (Exception e)
            {
                // The exception must not escape, since this may run inside the turn of another
                // caller, who did not issue the statement. A batch of equal inserts is logged
                // once.
                foreach (var query in queries.DistinctBy(static query => query.Text)) LogQuery(query);
                Log.Exception(e);
            }
            _mainThread.Post(() => answer(result));
        });
        _mainThread.Work(() => InTurn(static () => true), static _ => { });
    }

    /// <summary>
    /// An empty list and a wipe in progress both count as success without opening the file.
    /// </summary>
    bool Write(IReadOnlyList<SqlStatement> queries) => queries.Count == 0 || ProgressWipeGuard.IsWiping || Persist(connection =>
    {
        // A single statement is atomic by itself, and some, such as VACUUM, do not work in a transaction.
        if (queries.Count > 1) connection.Run("BEGIN IMMEDIATE", []);
        // If a statement throws, COMMIT is not reached and closing the connection rolls the
        // transaction back, so a retry starts from the old state.
        foreach (var query in queries) connection.Run(query.Text, query.Values);
        if (queries.Count > 1) connection.Run("COMMIT", []);
        return true;
    });

    DataTable Read(SqlStatement query) => Persist(connection =>
    {
        var (columns, rows) = connection.Run(query.Text, query.Values);
        var table = new DataTable { Columns = [.. columns] };
        foreach (var row in rows) table.AddRow(row);
        return table;
    });

    /// <summary>Repeats an operation until it succeeds or the attempts are used up, and repairs the file at most once.</summary>
    T Persist<T>(Func<IDatabaseConnection, T> work)
    {
        var mayRepair = _isRecopyAllowed;
        for (var failures = 0; ; failures++)
        {
            try
            {
                // Failures 0 to 10 are caught and repeated without a pause; on the twelfth attempt
                // failures is 11, the filter no longer matches, and the exception reaches the
                // caller.
                return On(_path, work);
            }
            catch (UniversalSqliteException e) when (failures <= MAX_QUERY_ATTEMPTS)
            {
                if (!mayRepair || !CheckForDamagedDB(e)) continue;
                mayRepair = false;
                ReCopyDatabase(e, connection => work(connection));
            }
        }
    }

    T On<T>(string path, Func<IDatabaseConnection, T> work)
    {
        try
        {
            using var connection = _device.Open(path);
            return work(connection);
        }
        catch (DatabaseException e)
        {
            // Persist retries only this type; others, such as an IOException, pass through. The
            // connection is closed by now, so a repair can move the file.
            throw new UniversalSqliteException(e);
        }
    }
}
