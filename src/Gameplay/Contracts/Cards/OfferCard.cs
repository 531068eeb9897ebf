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

    /// <summary>The value of a parameter as the card stands now; 0 while it is locked.</summary>
    public float Value(bool isBase, int index)
    {
        var upgrades = Upgrades(isBase);
        if (!isBase && index >= upgrades.Length) return 0;
        var parameter = cardConfig.Param(isBase, index);
        return parameter.Value(cardLevel, upgrades.ElementAtOrDefault(index), ShortestTime(parameter));
    }

    /// <summary>The steps by which this run has raised each basic or each special parameter.</summary>
    public float[] Upgrades(bool isBase) => isBase ? cardUpgradeBase : cardUpgradeSpec;

    /// <summary>The indices of the basic or of the special parameters that an upgrade would still change.</summary>
    public int[] Improvable(bool isBase)
    {
        var upgrades = Upgrades(isBase);
        return [.. Enumerable.Range(0, upgrades.Length).Where(CanImprove)];

        bool CanImprove(int index) =>
            cardConfig.Param(isBase, index) is var parameter && parameter.CanImprove(cardLevel, upgrades[index], ShortestTime(parameter));
    }

    /// <summary>Makes a copy that can be upgraded without changing this card.</summary>
    public OfferCard Copy()
    {
        var copy = (OfferCard)MemberwiseClone();
        (copy.cardUpgradeBase, copy.cardUpgradeSpec) = ([.. cardUpgradeBase], [.. cardUpgradeSpec]);
        return copy;
    }

    float ShortestTime(CardParameter parameter) => MathF.Max(CardParameter.ShortestTime, parameter.notBelow?.Invoke(this) ?? 0);
}

public enum UpgradeOfferCardRarityType
{
    COMMON = 0,
    UNCOMMON = 1,
    RARE = 2,
    EPIC = 3,
    LEGENDARY = 4,
}
