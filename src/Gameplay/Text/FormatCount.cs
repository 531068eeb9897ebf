using System.Globalization;

namespace Spindrift.Gameplay;

/// <summary>Formats large numbers briefly: 1.2K, 15M, 340G, with the decimal sign of the player's language.</summary>
public static class FormatCount
{
    /// <summary>The value from which on a number would be rounded to 1000, and takes the next suffix instead.</summary>
    const double NextSuffix = 999.5;

    static readonly string[] m_siSuffixes = ["", "K", "M", "G", "T", "P", "E", "Z", "Y", "R", "Q"];

    public static string GetFormat(float totalValue) => GetFormat((double)totalValue);

    public static string GetFormat(double totalValue) => GetFormat(totalValue, Numbers.Language);

    /// <param name="language">The language's signs, for tables that no game prints.</param>
    public static string GetFormat(double totalValue, NumberFormatInfo language)
    {
        var i = 0;
        for (; totalValue >= NextSuffix && i < m_siSuffixes.Length - 1; i++) totalValue /= 1000;
        return totalValue.ToString(totalValue < 100 ? "0.#" : "0", language) + m_siSuffixes[i];
    }
}
