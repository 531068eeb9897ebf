using System.Globalization;

namespace Spindrift.Gameplay;

/// <summary>Formats large numbers briefly: 1.2K, 15M, 340G.</summary>
public static class FormatCount
{
    /// <summary>The value from which on a number would be rounded to 1000, and takes the next suffix instead.</summary>
    const double NextSuffix = 999.5;

    static readonly string[] m_siSuffixes = ["", "K", "M", "G", "T", "P", "E", "Z", "Y", "R", "Q"];

    public static string GetFormat(float totalValue) => GetFormat((double)totalValue);

    public static string GetFormat(double totalValue)
    {
        var i = 0;
        for (; totalValue >= NextSuffix && i < m_siSuffixes.Length - 1; i++) totalValue /= 1000;
        var number = totalValue < 100
            ? totalValue.ToString("0.#", CultureInfo.InvariantCulture)
            : totalValue.ToString("0", CultureInfo.CurrentCulture);
        return number + m_siSuffixes[i];
    }
}
