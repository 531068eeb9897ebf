using System.Globalization;

namespace Spindrift.Tools;

/// <summary>Figures by the name of their row.</summary>
public sealed class Tally
{
    readonly Dictionary<string, (List<double> Values, bool IsShare)> _rows = [];

    public IEnumerable<string> Rows => _rows.Keys;

    public void Note(string row, double value) => Note(row, value, isShare: false);

    /// <summary>Notes whether something was so. The row shows how often it was.</summary>
    public void Note(string row, bool isSo) => Note(row, isSo ? 1 : 0, isShare: true);

    /// <summary>The figures of a row in ascending order.</summary>
    public double[] Of(string row) => _rows.TryGetValue(row, out var noted) ? [.. noted.Values.Order()] : [];

    public string Cell(string row) => Of(row) is not { Length: > 0 } all ? "-"
        : _rows[row].IsShare ? string.Create(CultureInfo.InvariantCulture, $"{100 * all.Average():0} %")
        : string.Create(CultureInfo.InvariantCulture, $"{all[all.Length / 2]:0} ({all[0]:0}-{all[^1]:0})");

    void Note(string row, double value, bool isShare)
    {
        lock (_rows)
        {
            _rows.TryAdd(row, ([], isShare));
            _rows[row].Values.Add(value);
        }
    }
}
