/*
 * Runs the shop between stages on the state of CurrentRun, while DungeonPerkShop holds the rules
 * for offers and prices. OpenShop fills the offers, Buy, Refresh and WatchManaAd change them or
 * the mana, and CloseShop ends the visit. A successful command changes the state, saves it,
 * reports it and then raises OnStateChanged through Changed.
 */
using Spindrift.Ads;

namespace Spindrift.Modes;

/// <summary>The shop of the current run.</summary>
public sealed partial class DungeonMapManager
{
    public const string ManaAdPlacement = "dungeon_mana";

    readonly AdForReward _manaAd = new(ManaAdPlacement);
    /// <summary>
    /// Configure resets this to null, so the next use builds a shop from the new Config.
    /// </summary>
    DungeonPerkShop? _shop;

    public DungeonPerkShop Shop => _shop ??= new DungeonPerkShop(Config.Shop, _catalog, new SeededRandom(Dice.Range(0, int.MaxValue)));

    public bool ManaAdOffered => CurrentRun is { State: { tutorial: false } state } && Shop.CanWatchAd(state);

    public bool ManaAdVipLimited => ManaAdOffered && RewardedManager.IsVipLimited(ManaAdPlacement);

    /// <summary>
    /// Says whether an ad is allowed, not whether one is loaded; that is IsManaAdReady.
    /// </summary>
    public bool CanWatchManaAd => ManaAdOffered && !ManaAdVipLimited;

    /// <summary>Whether an ad for mana is ready. If not, <see cref="OnStateChanged"/> is raised when one becomes ready.</summary>
    public bool IsManaAdReady => _manaAd.IsReady;

    public bool IsWatchingManaAd => _manaAd.IsWatching;

    /// <summary>Applies a purchased perk to the ball if the run's level is loaded. Otherwise it is applied with the next stage.</summary>
    public static void ApplyLive(DungeonMapRun run, DungeonMapPerk perk, bool isNew)
    {
        if (LevelManager.Instance is not { } level || level.DungeonSession != run) return;
        if (isNew)
        {
            if (CardsPerkCatalog.BuildCard(perk) is { } card) level.AddCardAbility(card);
        }
        else if (level.GetGrantedCardData(perk.cardId) is { } carried)
        {
            // The level already carries this card, so its data is updated in place before the
            // level is told to apply it again.
            CardsPerkCatalog.CopyInto(perk, carried);
            level.UpdateCardAbility(perk.cardId);
        }
    }

    /// <summary>Opens the shop. If it is already open, its offers are kept.</summary>
    public void OpenShop()
    {
        if (CurrentRun is not { IsFinished: false, State: var state } run) return;
        if (!state.shop.open)
        {
            Shop.Open(state, run.Current.Row, state.tutorial ? Config.Tutorial.Perks : null);
            // Guarantees one affordable purchase in the tutorial: with a cheapest price of 25, 10
            // mana become 25 and 40 stay 40. The offers must exist first, since the price is taken
            // from them.
            if (state.tutorial) state.mana = Math.Max(state.mana, DungeonPerkShop.CheapestPrice(state));
            Progress.Save();
            DungeonMapAnalytics.ShopOpen(state);
        }
        // Also runs for a shop that is already open, such as one restored with the run.
        run.MarkShopOpened();
        Changed();
    }

    public bool Buy(int index)
    {
        if (CurrentRun is not { State: var state } run || Shop.Buy(state, index) is not { } perk) return false;
        // Relies on the bought offer keeping its index in the list after the purchase.
        var offer = state.shop.offers[index];
        Progress.Save();
        ApplyLive(run, perk, isNew: !offer.upgrade);
        DungeonMapAnalytics.ShopBuy(state, offer);
        Changed();
        return true;
    }

    public bool Refresh()
    {
        if (CurrentRun is not { State: var state }) return false;
        // Read before the refresh, while the state still gives the price of this one.
        var price = Shop.RefreshPrice(state);
        if (!Shop.Refresh(state)) return false;
        Progress.Save();
        DungeonMapAnalytics.ShopRefresh(state, price);
        Changed();
        return true;
    }

    public void CloseShop()
    {
        // Without an open shop nothing happens, so a second call neither reports nor saves.
        if (CurrentRun is not { State: { shop.open: true } state } run) return;
        run.MarkShopClosed();
        DungeonMapAnalytics.ShopClose(state);
        DungeonPerkShop.Close(state);
        Progress.Save();
        Changed();
    }

    /// <param name="done">Called with whether mana was given. If the run has ended meanwhile, none is.</param>
    public void WatchManaAd(SceneObject? initiator, Action<bool>? done = null)
    {
        if (!CanWatchManaAd || !_manaAd.CanWatch)
        {
            done?.Invoke(false);
            return;
        }
        // Both callbacks share this local: Grant sets it and the result callback reads it, so
        // Grant has to run first. If the ad was watched but the run is gone, "complete" is
        // reported with 0 and done receives false.
        var (run, mana) = (CurrentRun!, 0);
        DungeonMapAnalytics.Ad("mana", "start", run: run.State);
        _manaAd.Watch(initiator, Grant, isWatched =>
        {
            DungeonMapAnalytics.Ad("mana", isWatched ? "complete" : "fail", mana, run.State);
            done?.Invoke(mana > 0);
        });

        void Grant()
        {
            // CurrentRun differs once the run has finished or been replaced by another device's
            // record.
            if (CurrentRun == run) mana = Shop.GrantAdMana(run.State);
            Progress.Save();
        }
    }
}
