using System.Globalization;

namespace Spindrift.Framework;

/// <summary>A record as one device has it: the texts of its persistent preferences.</summary>
public sealed class RecordVersion(Func<string, string?> read)
{
    readonly Dictionary<string, string> _written = [];

    /// <summary>Null for one that the other device has not changed since it was last heard. One that was never written is empty.</summary>
    public string? this[string preference]
    {
        get => _written.GetValueOrDefault(preference) ?? read(preference);
        set => _written[preference] = value ?? "";
    }

    public IReadOnlyDictionary<string, string> Written => _written;

    /// <summary>Null for a text that is none.</summary>
    public int? Number(string preference) => int.TryParse(this[preference], CultureInfo.InvariantCulture, out var number) ? number : null;

    public void Set(string preference, int number) => this[preference] = number.ToString(CultureInfo.InvariantCulture);
}
