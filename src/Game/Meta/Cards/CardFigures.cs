namespace Spindrift.Meta;

/// <summary>Writes the parameters of cards as text.</summary>
public static class CardFigures
{
    /// <summary>The value of a parameter with its unit.</summary>
    /// <param name="level">The stored level of the card, from 0.</param>
    public static string Text(CardParameter parameter, int level) =>
        WithUnit(ParameterBaseValue(parameter, level), parameter.parameterType);

    /// <summary>The value of a parameter, with its unit, as the card stands in a run.</summary>
    public static string Text(OfferCard card, bool isBase, int index) =>
        WithUnit(Numbers.Text(card.Value(isBase, index)), card.cardConfig.Param(isBase, index).parameterType);

    /// <summary>The names of parameters, and their values before and after an upgrade that raises them together.</summary>
    public static (string Name, string Before, string After)[] Change(OfferCard card, bool isBase, int[] indices, float steps)
    {
        var raised = card.Copy();
        CardUpgrade.Raise(raised.Upgrades(isBase), indices, steps);
        return [.. indices.Select(i => (card.cardConfig.ParamName(isBase, i), Text(card, isBase, i), Text(raised, isBase, i)))];
    }

    public static string ParameterBaseValue(CardParameter parameter, int level) => Numbers.Text(parameter.Value(level, upgrades: 0));

    public static string ParameterFormat(ParameterType type) => type switch
    {
        ParameterType.PERCENT => "%",
        ParameterType.TIME => Loc.Get("seconds_icon"),
        ParameterType.DAMAGE_MULTIPLY => "×",
        ParameterType.DAMAGE_PER_SEC => Loc.Get("per_sec_suffix"),
        _ => "",
    };

    static string WithUnit(string number, ParameterType type) =>
        type == ParameterType.PERCENT ? Numbers.Percent(number) : number + ParameterFormat(type);
}
