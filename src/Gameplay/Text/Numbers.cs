using System.Globalization;

namespace Spindrift.Gameplay;

/// <summary>Writes numbers as the player's language does.</summary>
public static class Numbers
{
    static readonly NumberFormatInfo s_point = NumberFormatInfo.InvariantInfo, s_comma = new() { NumberDecimalSeparator = "," };

    /// <summary>The format of the player's language, for numbers inside of texts.</summary>
    public static NumberFormatInfo Language => Written("decimal_sign", ".") == "," ? s_comma : s_point;

    /// <summary>Writes a value with up to two decimals, from 10 on with one, and from 100 on with none.</summary>
    public static string Text(double value) =>
        value.ToString(Math.Abs(value) switch { < 9.995 => "0.##", < 99.95 => "0.#", _ => "0" }, Language);

    /// <summary>Writes a percentage as the text "percent_n" does. Texts that contain the sign themselves write it the same way.</summary>
    public static string Percent(double value) => Percent(Text(value));

    public static string Percent(string number) => string.Format(Language, Written("percent_n", "{0}%"), number);

    static string Written(string key, string plain) => Loc.Get(key) is var text && text != key ? text : plain;
}
