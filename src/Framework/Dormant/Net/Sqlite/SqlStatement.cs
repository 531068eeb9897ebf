namespace Spindrift.Dormant;

/// <summary>
/// SQL, and apart from it the values for its places $1, $2 and so on: nothing in a value can change what it does. A plain text is a
/// statement without values.
/// </summary>
public sealed class SqlStatement(string text, params IReadOnlyList<object?> values)
{
    /// <summary>Well below the number of places that SQLite allows.</summary>
    const int MostPlaces = 500;

    public string Text => text;

    public IReadOnlyList<object?> Values => values;

    public static implicit operator SqlStatement(string text) => new(text);

    /// <summary>A table or a column as it stands in SQL. It cannot be a value, so all but letters, digits and "_" throws.</summary>
    public static string Name(string name) => name.Length > 0 && name.All(static c => char.IsAsciiLetterOrDigit(c) || c == '_')
        ? $"[{name}]"
        : throw new ArgumentException($"\"{name}\" is no name of a table or a column", nameof(name));

    public static SqlStatement SelectAll(string table) => $"SELECT * FROM {Name(table)}";

    public static SqlStatement InsertOrReplace(string table, IReadOnlyList<(string Column, object? Value)> row) => new(
        $"INSERT OR REPLACE INTO {Name(table)} ({string.Join(", ", row.Select(static cell => Name(cell.Column)))}) "
        + $"VALUES ({Places(row.Count)})",
        [.. row.Select(static cell => cell.Value)]);

    /// <summary>None for no ids, and several for very many.</summary>
    public static List<SqlStatement> DeleteByIds(string table, IEnumerable<int> ids) =>
    [
        .. from some in ids.Chunk(MostPlaces)
           select new SqlStatement($"DELETE FROM {Name(table)} WHERE id IN ({Places(some.Length)})", [.. some.Cast<object?>()]),
    ];

    /// <summary>Without the values, which may be the player's.</summary>
    public override string ToString() => text;

    static string Places(int count) => string.Join(", ", Enumerable.Range(1, count).Select(static place => $"${place}"));
}
