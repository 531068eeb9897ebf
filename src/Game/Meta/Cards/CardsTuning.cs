namespace Spindrift.Meta;

/// <summary>The numbers of the ability cards. What each of them stands for is written in <see cref="CardCatalogue"/>.</summary>
public sealed class CardsTuning
{
    /// <summary>How many cards of each kind a run may carry before the workshop adds to them.</summary>
    [AtLeast(0)] public int ballSlots, trailSlots, boostSlots = 2;

    public CardTuning power = new(), income = new(), learning = new(), shockwave = new(), saw = new(), bomb = new(), chainLightning = new(),
        bounce = new(), burn = new(), slow = new(), shuriken = new(), frost = new(), ray = new();

    public static CardsTuning Current => Tuning.Of<CardsTuning>("cards");
}

public sealed class CardTuning
{
    /// <summary>Copies that a new player owns.</summary>
    [AtLeast(0)] public int copies;

    /// <summary>Campaign runs until chests hold the card.</summary>
    [AtLeast(0)] public int unlockLevel;

    /// <summary>For each base parameter [value, change with each upgrade].</summary>
    public float[][] basic = [];

    /// <summary>For each special parameter [card level from which it counts, value, change with each upgrade].</summary>
    public float[][] special = [];
}
