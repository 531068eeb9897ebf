using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Draws the offers. Each is for a different card, and new perks are limited by the run's free slots.</summary>
public sealed partial class DungeonPerkShop
{
    const int Common = (int)UpgradeOfferCardRarityType.COMMON, Legendary = (int)UpgradeOfferCardRarityType.LEGENDARY;

    /// <summary>The effect of an upgrade by rarity, as in any other run.</summary>
    public static float EffectMultiplier(int rarity) =>
        UpgradeOfferCard.CalculateMultiply((UpgradeOfferCardRarityType)Math.Clamp(rarity, Common, Legendary));

    /// <param name="onlyNew">Whether to offer upgrades only if there are no new perks left.</param>
    List<DungeonMapOffer> Roll(DungeonMapRunState run, int row, bool onlyNew)
    {
        List<DungeonMapOffer> offers = [];
        while (offers.Count < config.Offers)
        {
            var fresh = AvailableNew(run, offers);
            var upgrades = onlyNew && fresh.Count > 0 ? [] : AvailableUpgrades(run, offers);
            if (fresh.Count + upgrades.Count == 0) break;
            var isUpgrade = fresh.Count == 0 || (upgrades.Count > 0 && random.NextDouble() < config.UpgradeChance);
            offers.Add(isUpgrade
                ? UpgradeOffer(upgrades[random.Next(upgrades.Count)], RollRarity(), row)
                : NewOffer(fresh[random.Next(fresh.Count)], RollRarity(), row));
        }
        return offers;
    }

    /// <summary>Draws the tutorial's offers: an upgrade of the first perk, the named cards, then random ones.</summary>
    List<DungeonMapOffer> RollTutorial(DungeonMapRunState run, int row, IReadOnlyList<string> perks)
    {
        List<DungeonMapOffer> offers = [];
        if (run.perks is [var first, ..] && first.rank < config.MaxRank) offers.Add(UpgradeOffer(first, Common, row));
        foreach (var cardId in perks.Select(FindCard))
            if (cardId >= 0 && Fits(run, offers, cardId)) offers.Add(NewOffer(cardId, Common, row));
        foreach (var offer in Roll(run, row, onlyNew: false))
            if (!IsPicked(offers, offer.cardId)) offers.Add(offer);
        return [.. offers.Take(config.Offers)];
    }

    int RollRarity()
    {
        var weights = config.RarityWeights;
        var left = random.NextDouble() * weights.Sum();
        for (var i = 0; i < weights.Count; i++)
            if ((left -= weights[i]) < 0) return Math.Min(i, Legendary);
        return Common;
    }

    List<int> AvailableNew(DungeonMapRunState run, List<DungeonMapOffer> picked) =>
        [.. Enumerable.Range(0, catalog.Count).Where(id => !config.IsExcluded(catalog.Name(id)) && Fits(run, picked, id))];

    List<DungeonMapPerk> AvailableUpgrades(DungeonMapRunState run, List<DungeonMapOffer> picked) =>
        run.perks.FindAll(perk => perk.rank < config.MaxRank && !IsPicked(picked, perk.cardId));

    /// <summary>Whether the run has room for the card in addition to all offers already drawn.</summary>
    bool Fits(DungeonMapRunState run, List<DungeonMapOffer> picked, int cardId) =>
        !IsPicked(picked, cardId) && run.FindPerk(cardId) is null && HasFreeSlot(run, SlotOf(cardId), CountPicked(picked, SlotOf(cardId)));

    int CountPicked(List<DungeonMapOffer> picked, UpgradeOfferCardSlot slot) =>
        picked.Count(offer => !offer.upgrade && SlotOf(offer.cardId) == slot);

    static bool IsPicked(List<DungeonMapOffer> picked, int cardId) => picked.Exists(offer => offer.cardId == cardId);

    int FindCard(string name) =>
        Enumerable.Range(0, catalog.Count).FirstOrDefault(id => name.Equals(catalog.Name(id), StringComparison.OrdinalIgnoreCase), -1);

    /// <summary>Offers a new perk. The rarity changes neither the price nor the perk.</summary>
    DungeonMapOffer NewOffer(int cardId, int rarity, int row) =>
        new() { cardId = cardId, cardName = catalog.Name(cardId), rarity = rarity, price = config.NewPrice(catalog.Name(cardId), row) };

    DungeonMapOffer UpgradeOffer(DungeonMapPerk perk, int rarity, int row)
    {
        var (isBase, indices) = CardUpgrade.Choose(
            catalog.Improvable(perk, isBase: true), catalog.Improvable(perk, isBase: false), random.Next);
        return new DungeonMapOffer
        {
            cardId = perk.cardId, cardName = perk.cardName, upgrade = true, rarity = rarity, upgradeIsBase = isBase,
            upgradeIndices = indices, upgradeValue = EffectMultiplier(rarity),
            price = config.UpgradePrice(perk.cardName, perk.rank, rarity, row),
        };
    }
}
