namespace Spindrift.Dormant;

/// <summary>
/// One database file. Any thread may use it, and what is asked of it happens in that order. A list of statements happens as a whole
/// or not at all. What fails for good throws <see cref="UniversalSqliteException"/>; the "Begin" forms work on a worker instead, and
/// answer once on the main thread: to their caller, and to everybody who listens.
/// </summary>
public interface ISqliteDatabase
{
    event Action<ISqliteDatabase, bool>? ExecuteNonQueryCompleteEventHandler;

    /// <summary>With null when the query has failed.</summary>
    event Action<ISqliteDatabase, DataTable?>? ExecuteQueryCompleteEventHandler;

    /// <summary>False when the player was told why it cannot be done.</summary>
    bool ExecuteNonQuery(SqlStatement query);

    bool ExecuteNonQuery(IReadOnlyList<SqlStatement> queries);

    void BeginExecuteNonQuery(SqlStatement query, Action<bool>? done = null);

    void BeginExecuteNonQuery(IReadOnlyList<SqlStatement> queries, Action<bool>? done = null);

    DataTable ExecuteQuery(SqlStatement query);

    void BeginExecuteQuery(SqlStatement query, Action<DataTable?>? done = null);

    /// <summary>For a text between single quotes, where SQL takes no value.</summary>
    string EscapeString(string str);

    /// <summary>Whether a damaged file may be replaced.</summary>
    void SetRecopyMode(bool allowed);

    /// <summary>Returns when all that was begun has ended and nothing holds the file. It can be used again.</summary>
    void Close();
}
