namespace Spindrift.Meta;

/// <summary>Writes the parameters of cards as text.</summary>
public static class CardFigures
{
    /// <summary>The value of a parameter with its unit.</summary>
    /// <param name="level">The stored level of the card, from 0.</param>
    /// <param name="upgrades">Upgrade steps taken during a run.</param>
    public static string Text(CardParameter parameter, int level, float upgrades = 0) =>
        parameter.parameterType == ParameterType.PERCENT
            ? Numbers.Percent(parameter.Value(level, upgrades))
            : ParameterBaseValue(parameter, level, upgrades) + ParameterFormat(parameter.parameterType);

    /// <summary>The values of a parameter before and after some more upgrade steps.</summary>
    public static (string Before, string After) Change(CardParameter parameter, int level, float upgrades, float more) =>
        (Text(parameter, level, upgrades), Text(parameter, level, upgrades + more));

    public static string ParameterBaseValue(CardParameter parameter, int level, float upgrades = 0) =>
        Numbers.Text(parameter.Value(level, upgrades));

    public static string ParameterFormat(ParameterType type) => type switch
    {
        ParameterType.PERCENT => "%",
        ParameterType.TIME => Loc.Get("seconds_icon"),
        ParameterType.DAMAGE_MULTIPLY => "×",
        ParameterType.DAMAGE_PER_SEC => Loc.Get("per_sec_suffix"),
        _ => "",
    };
}
