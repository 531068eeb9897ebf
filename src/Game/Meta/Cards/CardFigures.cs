using System.Globalization;

namespace Spindrift.Meta;

/// <summary>How the parameters of cards are written.</summary>
public static class CardFigures
{
    /// <summary>With its unit.</summary>
    /// <param name="level">The card's stored one, from 0.</param>
    /// <param name="upgrades">Steps taken during a run.</param>
    public static string Text(CardParameter parameter, int level, float upgrades = 0) =>
        ParameterBaseValue(parameter, level, upgrades) + ParameterFormat(parameter.parameterType);

    public static string ParameterBaseValue(CardParameter parameter, int level, float upgrades = 0) =>
        parameter.Value(level, upgrades).ToString("0.##", CultureInfo.InvariantCulture);

    public static string ParameterFormat(ParameterType type) => type switch
    {
        ParameterType.PERCENT => "%",
        ParameterType.TIME => Loc.Get("seconds_icon"),
        ParameterType.DAMAGE_MULTIPLY => "×",
        ParameterType.DAMAGE_PER_SEC => Loc.Get("per_sec_suffix"),
        _ => "",
    };
}
