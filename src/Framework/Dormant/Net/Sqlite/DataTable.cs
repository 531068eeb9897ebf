using System.Globalization;

namespace Spindrift.Dormant;

/// <summary>The result of a query.</summary>
public sealed class DataTable
{
    public List<string> Columns { get; init; } = [];

    public List<DataRow> Rows { get; } = [];

    public DataRow this[int row] => Rows[row];

    public void AddRow(object?[] values)
    {
        if (values.Length != Columns.Count)
            throw new ArgumentOutOfRangeException(nameof(values), "The number of values in the row must match the number of column");
        var row = new DataRow();
        for (var i = 0; i < values.Length; i++) row[Columns[i]] = values[i];
        Rows.Add(row);
    }
}

/// <summary>The values by column: null, a long, a double, a text or bytes.</summary>
public sealed class DataRow : Dictionary<string, object?>
{
    /// <summary>The value of a column; null if it does not exist.</summary>
    public new object? this[string column] { get => TryGetValue(column, out var value) ? value : null; set => base[column] = value; }

    public string? Text(string column) => this[column] is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    /// <summary>Reads a number, also from a text that contains one; null for anything else.</summary>
    public long? Number(string column) =>
        long.TryParse(Text(column), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>Reads a number that fits into an int; null otherwise.</summary>
    public int? Int(string column) => Number(column) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : null;
}
