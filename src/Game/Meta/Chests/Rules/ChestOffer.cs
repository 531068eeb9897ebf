namespace Spindrift.Meta;

/// <summary>A chest and its price in keys.</summary>
public readonly record struct ChestOffer(ChestType Type, int Cost)
{
    /// <summary>The usual prices of chests. A key is worth 0.75, 1.25 and 1.26 card copies, so saving keys pays off.</summary>
    public static readonly ChestOffer Common = new(ChestType.COMM, 3), Rare = new(ChestType.RARE, 6), Epic = new(ChestType.EPIC, 18);

    /// <summary>The free chest of most runs, and that of a run that won its chapter.</summary>
    public static readonly ChestOffer Free = Common with { Cost = 0 }, Won = Rare with { Cost = 0 };

    public bool IsFree => Cost <= 0;
}
