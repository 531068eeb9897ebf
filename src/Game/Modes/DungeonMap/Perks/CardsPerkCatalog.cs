using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Provides the card collection as perks; empty without a collection.</summary>
public sealed class CardsPerkCatalog : IDungeonPerkCatalog
{
    public int Count => Configs.Length;

    static CardConfig[] Configs => CardsManager.Instance?.configCards ?? [];

    /// <summary>The card with an id; null if there is none, which a stored run may contain.</summary>
    public static CardConfig? ConfigOf(int cardId) => cardId >= 0 && cardId < Configs.Length ? Configs[cardId] : null;

    public static string IconOf(int cardId) => ConfigOf(cardId)?.cardSprite?.Name ?? "";

    /// <summary>Creates the card that gives a ball the perk's ability.</summary>
    public static OfferCard? BuildCard(DungeonMapPerk perk)
    {
        if (ConfigOf(perk.cardId) is not { } config) return null;
        var card = CardsManager.Instance!.BuildFreshOfferCard(config, perk.cardLevel);
        (card.owned, card.isNew) = (true, false);
        CopyInto(perk, card);
        return card;
    }

    public static int[] SnapshotLevels() => [.. Configs.Select(static (_, id) => CardsManager.Instance!.Standing(id).Level)];

    /// <summary>Copies the perk's upgrades to the card.</summary>
    public static void CopyInto(DungeonMapPerk perk, OfferCard card)
    {
        CopyInto(perk.upgradeBase, card.cardUpgradeBase);
        CopyInto(perk.upgradeSpec, card.cardUpgradeSpec);
        card.cardUpgradeCount = perk.upgradeCount;
    }

    public static void CopyInto(float[] from, float[] to) => Array.Copy(from, to, Math.Min(from.Length, to.Length));

    public string Name(int cardId) => ConfigOf(cardId)?.cardName ?? "";

    public UpgradeOfferCardSlot Slot(int cardId) => ConfigOf(cardId)?.cardSlot ?? UpgradeOfferCardSlot.NONE;

    public int[] Improvable(DungeonMapPerk perk, bool isBase) => BuildCard(perk)?.Improvable(isBase) ?? [];

    public DungeonMapPerk CreatePerk(int cardId, int cardLevel)
    {
        var card = CardsManager.Instance!.BuildFreshOfferCard(Configs[cardId], cardLevel);
        return new DungeonMapPerk
        {
            cardId = cardId, cardName = card.cardConfig.cardName, cardLevel = cardLevel,
            upgradeBase = card.cardUpgradeBase, upgradeSpec = card.cardUpgradeSpec, upgradeCount = card.cardUpgradeCount,
        };
    }
}
