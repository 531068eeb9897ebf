namespace Spindrift.Engine;

/// <summary>The machine's SQLite. Any thread may open a file. Whatever SQLite refuses is a <see cref="DatabaseException"/>.</summary>
public interface IDatabases
{
    /// <summary>Makes an empty one where there is none.</summary>
    IDatabaseConnection Open(string path);
}

/// <summary>Disposing it lets go of the file, and takes back a transaction that was not committed.</summary>
public interface IDatabaseConnection : IDisposable
{
    /// <summary>The values take the places of $1, $2 and so on. A cell is null, a long, a double, a text or bytes.</summary>
    (string[] Columns, List<object?[]> Rows) Run(string sql, IReadOnlyList<object?> values);
}

/// <summary>SQLite's own numbers. Its messages differ from version to version; these do not.</summary>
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
