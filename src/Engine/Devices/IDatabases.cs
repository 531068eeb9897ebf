namespace Spindrift.Engine;

/// <summary>Opens SQLite files, on any thread. Errors of SQLite are thrown as <see cref="DatabaseException"/>.</summary>
public interface IDatabases
{
    /// <summary>Opens a database file, and creates an empty one where there is none.</summary>
    IDatabaseConnection Open(string path);
}

/// <summary>An open database file. Disposing it closes the file and rolls back a transaction that was not committed.</summary>
public interface IDatabaseConnection : IDisposable
{
    /// <summary>Runs a statement in which the values replace $1, $2 and so on. A cell is null, a long, a double, a text or bytes.</summary>
    (string[] Columns, List<object?[]> Rows) Run(string sql, IReadOnlyList<object?> values);
}

/// <summary>SQLite's error codes. Unlike its messages they are the same in every version.</summary>
public enum DatabaseFault
{
    Statement = 1,
    Busy = 5,
    ReadOnly = 8,
    Disk = 10,
    Corrupt = 11,
    Full = 13,
    CannotOpen = 14,
    NoDatabase = 26,
}

public sealed class DatabaseException(DatabaseFault fault, string message) : Exception(message)
{
    public DatabaseFault Fault => fault;
}

public sealed class NoDatabases : IDatabases
{
    public IDatabaseConnection Open(string path) => throw new NotSupportedException("This game was given no databases");
}
