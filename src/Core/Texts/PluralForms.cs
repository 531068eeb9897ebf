using System.Globalization;

namespace Spindrift.Core;

/// <summary>
/// Lets a text list the forms of what its number counts, as in "{0} {0:ring|rings}": first the one for 1, then the others that
/// the language has. Other places for values are written by the given format.
/// </summary>
public sealed class PluralForms(IFormatProvider others) : IFormatProvider, ICustomFormatter
{
    public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : others.GetFormat(type);

    /// <summary>A value that is no whole number, such as "1.2K", takes the last form.</summary>
    public string Format(string? format, object? value, IFormatProvider? provider)
    {
        if (format is null || !format.Contains('|')) return value is IFormattable number ? number.ToString(format, others) : $"{value}";
        var forms = format.Split('|');
        var isWhole = long.TryParse($"{value}", NumberStyles.Integer, CultureInfo.InvariantCulture, out var count);
        return forms[isWhole ? Math.Min(IndexOf(Math.Abs(count), LanguageService.Current), forms.Length - 1) : ^1];
    }

    /// <summary>Which of a language's forms a number takes.</summary>
    public static int IndexOf(long count, SystemLanguage language) => language switch
    {
        SystemLanguage.Russian => (count % 10, count % 100) switch
        {
            (_, >= 11 and <= 14) => 2,
            (1, _) => 0,
            (>= 2 and <= 4, _) => 1,
            _ => 2,
        },
        SystemLanguage.French => count < 2 ? 0 : 1,
        _ => count == 1 ? 0 : 1,
    };
}
