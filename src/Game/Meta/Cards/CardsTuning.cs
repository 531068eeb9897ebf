namespace Spindrift.Meta;

/// <summary>The numbers of the ability cards; they are edited in content/tuning/cards.json.</summary>
public sealed class CardsTuning
{
    /// <summary>How many cards of each kind a run may carry before the workshop adds to them.</summary>
    [AtLeast(0)] public int ballSlots, trailSlots, boostSlots = 2;

    /// <summary>One for each ability, by its name.</summary>
    public Dictionary<string, CardTuning> cards = AbilityList.All.ToDictionary(static ability => ability.Name, CardTuning.Of);

    public static CardsTuning Current => Tuning.Of<CardsTuning>("cards");
}

public sealed class CardTuning
{
    /// <summary>Copies that a new player owns.</summary>
    [AtLeast(0)] public int copies;

    /// <summary>Campaign runs until chests hold the card.</summary>
    [AtLeast(0)] public int unlockLevel;

    /// <summary>One for each figure that the ability declares, by its name.</summary>
    public Dictionary<string, FigureTuning> figures = [];

    public static CardTuning Of(AbilityRecord ability) => new()
    {
        figures = ability.Figures.ToDictionary(
            static figure => figure.Name, static figure => figure.IsBasic ? new FigureTuning() : new SpecialFigureTuning()),
    };
}

public class FigureTuning
{
    /// <summary>The figure of a new card, and what each upgrade in a run adds to it.</summary>
    public float value, upgrade;
}

public sealed class SpecialFigureTuning : FigureTuning
{
    /// <summary>The level of the card from which on the figure counts.</summary>
    [AtLeast(2)] public int fromLevel = 2;
}
