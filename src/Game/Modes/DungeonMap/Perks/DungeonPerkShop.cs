using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>The rules of the shop between two stages. All changes are made in the run's state; a refused action changes nothing.</summary>
public sealed partial class DungeonPerkShop(DungeonMapShopConfig config, IDungeonPerkCatalog catalog, SeededRandom random)
{
    /// <summary>Limit for slots, far above any real run. A damaged record might contain millions, and each is shown.</summary>
    const int MostSlots = 10;

    public static int SlotCapacity(DungeonMapRunState run, UpgradeOfferCardSlot slot) => Math.Min(MostSlots, slot switch
    {
        UpgradeOfferCardSlot.BALL => run.ballSlots,
        UpgradeOfferCardSlot.TRAIL => run.trailSlots,
        _ => run.boostSlots,
    });

    public static void Close(DungeonMapRunState run) => run.shop.open = false;

    /// <summary>The lowest price still on sale; 0 if nothing is.</summary>
    public static int CheapestPrice(DungeonMapRunState run) =>
        run.shop.offers.Where(static offer => !offer.bought).MinBy(static offer => offer.price)?.price ?? 0;

    public UpgradeOfferCardSlot SlotOf(int cardId) => catalog.Slot(cardId);

    public int UsedSlots(DungeonMapRunState run, UpgradeOfferCardSlot slot) => run.perks.Count(perk => SlotOf(perk.cardId) == slot);

    public bool HasFreeSlot(DungeonMapRunState run, UpgradeOfferCardSlot slot, int reserved = 0) =>
        UsedSlots(run, slot) + reserved < SlotCapacity(run, slot);

    /// <param name="tutorialPerks">Names of the cards offered first in the tutorial run; null in any other.</param>
    public void Open(DungeonMapRunState run, int row, IReadOnlyList<string>? tutorialPerks)
    {
        var isFirst = run.shopsOpened++ == 0;
        var offers = tutorialPerks is null ? Roll(run, row, onlyNew: isFirst) : RollTutorial(run, row, tutorialPerks);
        var hasAd = tutorialPerks is null && run.adManaViews < config.AdManaPerRun && config.AdManaPerShop > 0 && offers.Count > 0;
        run.shop = new DungeonMapShopState
        {
            open = true, row = row, offers = offers, manaOnOpen = run.mana,
            adMana = hasAd ? config.AdMana(offers.Max(static offer => offer.price), row) : 0,
        };
    }

    public int RefreshPrice(DungeonMapRunState run) => config.RefreshPrice(run.shop.refreshes, run.shop.row);

    public bool CanRefresh(DungeonMapRunState run) => run.shop.open && run.mana >= RefreshPrice(run);

    public bool Refresh(DungeonMapRunState run)
    {
        if (!CanRefresh(run)) return false;
        run.mana -= RefreshPrice(run);
        run.shop.refreshes++;
        run.shop.offers = Roll(run, run.shop.row, onlyNew: run.shopsOpened == 1);
        return true;
    }

    public bool CanWatchAd(DungeonMapRunState run) =>
        run.shop is { open: true, adMana: >= 1, adUsed: false } && run.adManaViews < config.AdManaPerRun;

    /// <summary>Adds the mana for an ad; returns the amount.</summary>
    public int GrantAdMana(DungeonMapRunState run)
    {
        if (!CanWatchAd(run)) return 0;
        run.shop.adUsed = true;
        run.adManaViews++;
        run.mana += run.shop.adMana;
        return run.shop.adMana;
    }

    public bool CanBuy(DungeonMapRunState run, int index)
    {
        if (run.shop.offers.ElementAtOrDefault(index) is not { bought: false } offer || !run.shop.open || run.mana < offer.price)
            return false;
        var perk = run.FindPerk(offer.cardId);
        return offer.upgrade ? perk?.rank < config.MaxRank
            : perk is null && (uint)offer.cardId < catalog.Count && HasFreeSlot(run, SlotOf(offer.cardId));
    }

    /// <summary>Buys an offer; returns the new or upgraded perk.</summary>
    public DungeonMapPerk? Buy(DungeonMapRunState run, int index)
    {
        if (!CanBuy(run, index)) return null;
        var offer = run.shop.offers[index];
        run.mana -= offer.price;
        offer.bought = true;
        run.shop.purchases++;
        if (offer.upgrade) ApplyUpgrade(run.FindPerk(offer.cardId)!, offer);
        else run.perks.Add(catalog.CreatePerk(offer.cardId, run.CardLevel(offer.cardId)));
        return run.FindPerk(offer.cardId);
    }

    static void ApplyUpgrade(DungeonMapPerk perk, DungeonMapOffer offer)
    {
        perk.upgradeCount += CardUpgrade.Raise(
            offer.upgradeIsBase ? perk.upgradeBase : perk.upgradeSpec, offer.upgradeIndices, offer.upgradeValue);
        perk.rank++;
    }
}
