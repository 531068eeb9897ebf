namespace Spindrift.Dormant;

/// <summary>
/// A database file. It can be used on any thread, and operations run in the order of their calls. A list of statements runs completely or
/// not at all. Permanent errors throw a <see cref="UniversalSqliteException"/>. The "Begin" methods work in the background, then call their
/// callback and the event once on the main thread.
/// </summary>
public interface ISqliteDatabase
{
    event Action<ISqliteDatabase, bool>? ExecuteNonQueryCompleteEventHandler;

    /// <summary>Raised with the result of a query; null if it failed.</summary>
    event Action<ISqliteDatabase, DataTable?>? ExecuteQueryCompleteEventHandler;

    /// <summary>Executes a statement. Returns false if it is not possible and the player was told why.</summary>
    bool ExecuteNonQuery(SqlStatement query);

    bool ExecuteNonQuery(IReadOnlyList<SqlStatement> queries);

    void BeginExecuteNonQuery(SqlStatement query, Action<bool>? done = null);

    void BeginExecuteNonQuery(IReadOnlyList<SqlStatement> queries, Action<bool>? done = null);

    DataTable ExecuteQuery(SqlStatement query);

    void BeginExecuteQuery(SqlStatement query, Action<DataTable?>? done = null);

    /// <summary>Escapes a text for use between single quotes, where SQL does not accept a parameter.</summary>
    string EscapeString(string str);

    /// <summary>Sets whether a damaged file may be replaced.</summary>
    void SetRecopyMode(bool allowed);

    /// <summary>Waits until all operations have ended and the file is closed. The database can be used again afterwards.</summary>
    void Close();
}
