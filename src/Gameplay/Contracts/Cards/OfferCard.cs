namespace Spindrift.Gameplay;

/// <summary>A card that is offered or taken in a run. Offers, the ball's ability and the HUD share one object.</summary>
public sealed class OfferCard
{
    public CardConfig cardConfig = new();

    /// <summary>The card's level in the player's collection, from 0.</summary>
    public int cardLevel;

    /// <summary>The card's level in this run, from 1.</summary>
    public int cardUpgradeCount;

    /// <summary>What the ability has achieved in this run, for display.</summary>
    public float cardEffectivenessValue;

    /// <summary>Steps by which this run has raised each basic and each special parameter, in their order.</summary>
    public float[] cardUpgradeBase = [], cardUpgradeSpec = [];

    /// <summary>Whether the ball carries the card in this run.</summary>
    public bool owned;

    /// <summary>Whether the card was never taken in this run.</summary>
    public bool isNew;

    public bool topTier, bonusCard;
    public UpgradeOfferCardRarityType rarity;

    /// <summary>Makes a copy that can be upgraded without changing this card.</summary>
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
