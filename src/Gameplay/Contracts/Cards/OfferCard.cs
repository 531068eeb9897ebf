namespace Spindrift.Gameplay;

/// <summary>A card as it is offered and taken.</summary>
public class OfferCard
{
    public CardConfig cardConfig = new();

    /// <summary>Level in the player's collection.</summary>
    public int cardLevel;

    /// <summary>Level in this run.</summary>
    public int cardUpgradeCount;

    /// <summary>For display.</summary>
    public float cardEffectivenessValue;

    public UpgradeOfferCardRarityType rarity;
}

public enum UpgradeOfferCardRarityType
{
    COMMON = 0,
    UNCOMMON = 1,
    RARE = 2,
    EPIC = 3,
    LEGENDARY = 4,
}
