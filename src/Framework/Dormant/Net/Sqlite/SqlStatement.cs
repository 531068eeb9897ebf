namespace Spindrift.Dormant;

/// <summary>
/// An SQL statement with separate values for its parameters $1, $2 and so on, which prevents SQL injection. A plain text converts to a
/// statement without values.
/// </summary>
public sealed class SqlStatement(string text, params IReadOnlyList<object?> values)
{
    /// <summary>The most parameters in a statement, well below the limit of SQLite.</summary>
    const int MostPlaces = 500;

    public string Text => text;

    public IReadOnlyList<object?> Values => values;

    public static implicit operator SqlStatement(string text) => new(text);

    /// <summary>
    /// Returns the name of a table or column for use in SQL. Names cannot be parameters, so it throws for anything but letters, digits and
    /// "_".
    /// </summary>
    public static string Name(string name) => name.Length > 0 && name.All(static c => char.IsAsciiLetterOrDigit(c) || c == '_')
        ? $"[{name}]"
        : throw new ArgumentException($"\"{name}\" is no name of a table or a column", nameof(name));

    public static SqlStatement SelectAll(string table) => $"SELECT * FROM {Name(table)}";

    public static SqlStatement InsertOrReplace(string table, IReadOnlyList<(string Column, object? Value)> row) => new(
        $"INSERT OR REPLACE INTO {Name(table)} ({string.Join(", ", row.Select(static cell => Name(cell.Column)))}) "
        + $"VALUES ({Places(row.Count)})",
        [.. row.Select(static cell => cell.Value)]);

    /// <summary>Creates statements that delete rows: none without ids, several for very many.</summary>
    public static List<SqlStatement> DeleteByIds(string table, IEnumerable<int> ids) =>
    [
        .. from some in ids.Chunk(MostPlaces)
           select new SqlStatement($"DELETE FROM {Name(table)} WHERE id IN ({Places(some.Length)})", [.. some.Cast<object?>()]),
    ];

    /// <summary>The SQL without the values, which may be private data.</summary>
    public override string ToString() => text;

    static string Places(int count) => string.Join(", ", Enumerable.Range(1, count).Select(static place => $"${place}"));
}
