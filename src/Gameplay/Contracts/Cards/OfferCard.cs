namespace Spindrift.Gameplay;

/// <summary>A card as it is offered and taken. Offers, the ball's ability and the HUD share one object.</summary>
public sealed class OfferCard
{
    public CardConfig cardConfig = new();

    /// <summary>Level in the player's collection, from 0.</summary>
    public int cardLevel;

    /// <summary>Level in this run, from 1.</summary>
    public int cardUpgradeCount;

    /// <summary>What the ability has brought in this run, for display.</summary>
    public float cardEffectivenessValue;

    /// <summary>Steps by which this run has raised each parameter: those of the first parameters first.</summary>
    public float[] cardUpgradeBase = [], cardUpgradeSpec = [];

    /// <summary>The ball carries the card in this run.</summary>
    public bool owned;

    /// <summary>It was never taken in this run.</summary>
    public bool isNew;

    public bool topTier, bonusCard;
    public UpgradeOfferCardRarityType rarity;

    /// <summary>One that can be upgraded while this one stays as it is.</summary>
    public OfferCard Copy()
    {
        var copy = (OfferCard)MemberwiseClone();
        (copy.cardUpgradeBase, copy.cardUpgradeSpec) = ([.. cardUpgradeBase], [.. cardUpgradeSpec]);
        return copy;
    }
}

public enum UpgradeOfferCardRarityType
{
    COMMON = 0,
    UNCOMMON = 1,
    RARE = 2,
    EPIC = 3,
    LEGENDARY = 4,
}
