using System.Globalization;

namespace Spindrift.Framework;

/// <summary>One device's version of a record: the texts of its persistent preferences.</summary>
public sealed class RecordVersion(Func<string, string?> read)
{
    readonly Dictionary<string, string> _written = [];

    /// <summary>
    /// The text of a preference. Null if the other device has not changed it since the last fetch; empty if it was never written.
    /// </summary>
    public string? this[string preference]
    {
        get => _written.GetValueOrDefault(preference) ?? read(preference);
        set => _written[preference] = value ?? "";
    }

    public IReadOnlyDictionary<string, string> Written => _written;

    /// <summary>Reads a text as a number; null if it is not one.</summary>
    public int? Number(string preference) => int.TryParse(this[preference], CultureInfo.InvariantCulture, out var number) ? number : null;

    public void Set(string preference, int number) => this[preference] = number.ToString(CultureInfo.InvariantCulture);
}
