namespace Spindrift.Meta;

/// <summary>A chest and the keys that open it.</summary>
public readonly record struct ChestOffer(ChestType Type, int Cost)
{
    /// <summary>What chests cost wherever keys open them. A key buys 0.75, 1.25 and 1.26 copies, so saving pays.</summary>
    public static readonly ChestOffer Common = new(ChestType.COMM, 3), Rare = new(ChestType.RARE, 6), Epic = new(ChestType.EPIC, 18);

    public static readonly ChestOffer Free = Common with { Cost = 0 };

    public bool IsFree => Cost <= 0;
}
