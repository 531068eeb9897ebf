namespace Spindrift.Meta;

/// <summary>The numbers of the ability cards, read from content/tuning/cards.json.</summary>
public sealed class CardsTuning
{
    /// <summary>How many cards of each kind fit into a run before the workshop adds slots.</summary>
    [AtLeast(0)] public int ballSlots, trailSlots, boostSlots = 2;

    /// <summary>The numbers of each ability by its name.</summary>
    public Dictionary<string, CardTuning> cards = AbilityList.All.ToDictionary(static ability => ability.Name, CardTuning.Of);

    public static CardsTuning Current => Tuning.Of<CardsTuning>("cards");
}

public sealed class CardTuning
{
    /// <summary>The number of copies that a new player owns.</summary>
    [AtLeast(0)] public int copies;

    /// <summary>The number of campaign runs after which chests can contain the card.</summary>
    [AtLeast(0)] public int unlockLevel;

    /// <summary>The numbers of each parameter that the ability declares, by its name.</summary>
    public Dictionary<string, FigureTuning> figures = [];

    public static CardTuning Of(AbilityRecord ability) => new()
    {
        figures = ability.Figures.ToDictionary(
            static figure => figure.Name, static figure => figure.IsBasic ? new FigureTuning() : new SpecialFigureTuning()),
    };
}

public class FigureTuning
{
    /// <summary>The value of a new card, and what each upgrade in a run adds to it.</summary>
    public float value, upgrade;
}

public sealed class SpecialFigureTuning : FigureTuning
{
    /// <summary>The card level from which on the parameter counts.</summary>
    [AtLeast(2)] public int fromLevel = 2;
}
