namespace Spindrift.Dormant;

/// <summary>An error of a database that remained after all retries.</summary>
public sealed class UniversalSqliteException(Exception innerSqliteException) : Exception(innerSqliteException.Message, innerSqliteException)
{
    public UniversalSqliteException(string message) : this(new DatabaseException(DatabaseFault.Statement, message)) { }

    public DatabaseFault? Fault => (InnerException as DatabaseException)?.Fault;

    // SQLite has a single error code for all invalid statements.
    internal bool IsTableMissing => Fault == DatabaseFault.Statement && Message.Contains("no such table", StringComparison.Ordinal);

    internal bool IsColumnMissing => Fault == DatabaseFault.Statement && Message.Contains("has no column named", StringComparison.Ordinal);

    internal bool IsUnreadable => Fault is DatabaseFault.Corrupt or DatabaseFault.NoDatabase;
}
