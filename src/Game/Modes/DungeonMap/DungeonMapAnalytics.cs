/*
 * Builds a ModeReport for an event by chaining With calls, and Send ends the chain. The Report
 * helpers prefix the name and, for events within a run, add the run id, so that the events of one
 * run can be joined. Nothing is stored here: values are read from the manager, run or state at the
 * moment of the call, so the caller's order matters. Purchases and refreshes are reported once
 * paid, and the closing of the shop while its state is still filled.
 */
using System.Globalization;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Analytics events of the dungeon map, from its window to the chest. Times are whole seconds.</summary>
public static class DungeonMapAnalytics
{
    /// <summary>
    /// The saved_run field is true only for an unfinished run, and run_id is null when there is no
    /// current run.
    /// </summary>
    public static void ModeOpen(DungeonMapManager manager) => Report("open")
        .With("tickets", DungeonMapTickets.Balance).With("free", manager.Tickets.FreeLeft).With("reward", manager.Rewards.NextChest)
        .With("saved_run", manager.HasRun).With("run_id", manager.CurrentRun?.State.runId).Send();

    public static void Ticket(string method, int count, int gems, int purchaseOfDay) =>
        Report("ticket").With("method", method).With("count", count).With("gems", gems).With("purchase_of_day", purchaseOfDay).Send();

    /// <summary>
    /// Needs the state already filled by StartAttempt, which reports after saving. Slots are joined
    /// as ball/trail/boost, so 3, 3 and 2 become "3/3/2".
    /// </summary>
    public static void RunStart(DungeonMapRun run)
    {
        var state = run.State;
        Report("run_start", state).With("tutorial", state.tutorial).With("ticket", state.ticketType).With("seed", state.seed)
            .With("base_dps", (int)state.baseDps).With("slots", $"{state.ballSlots}/{state.trailSlots}/{state.boostSlots}")
            .With("card_levels", string.Join(',', state.cardLevels)).With("reward", state.rewardChest)
            .With("attempt_of_day", state.attemptOfDay).Send();
    }

    /// <summary>
    /// The stage being left is State.current and the chosen one State.selected. The cast drops the
    /// fraction, so 3.9 seconds are sent as 3.
    /// </summary>
    public static void StageChoice(DungeonMapRun run, float seconds) => Report("stage_choice", run.State)
        .With("from", run.State.current).With("available", string.Join(',', run.Available.Select(static node => node.Id)))
        .With("chosen", run.State.selected).With("seconds", (int)seconds).Send();

    /// <summary>
    /// RingsOf needs a node, so a run without a battle node reports 0 rings and a null stage.
    /// </summary>
    public static void StageStart(DungeonMapRun run) => Report("stage_start", run.State)
        .With("stage", run.BattleNode?.Id).With("rings", run.BattleNode is { } node ? run.RingsOf(node) : 0).With("mana", run.State.mana)
        .With("start_cash", GameManager.SStartCash).With("perks", Perks(run.State)).Send();

    /// <summary>
    /// Mana here is the run's BattleMana, whereas the shop and run events send the balance in
    /// State.mana.
    /// </summary>
    public static void StageEnd(DungeonMapRun run, string result, DungeonStageStats stats) => Report("stage_end", run.State)
        .With("stage", run.BattleNode?.Id).With("result", result).With("seconds", (int)stats.seconds).With("hits", stats.expEarned)
        .With("mana", run.BattleMana).With("rings", stats.ringsPassed).With("rings_total", stats.ringsTotal)
        .With("last_ring", stats.ringsPassed).With("damage_level", stats.damageLevel).With("income_level", stats.incomeLevel)
        .With("stagnations", run.BattleStagnations).With("revives", stats.revives).Send();

    public static void ShopOpen(DungeonMapRunState run) => Report("shop_open", run)
        .With("stage", run.current).With("offers", Offers(run.shop)).With("mana", run.mana).With("ad_mana", run.shop.adMana).Send();

    public static void ShopBuy(DungeonMapRunState run, DungeonMapOffer offer) => Report("shop_buy", run)
        .With("card", offer.cardName).With("upgrade", offer.upgrade).With("rarity", RarityOf(offer)).Paid(run, offer.price).Send();

    /// <summary>
    /// Expects the price that was charged, read before the refresh, while the offers and the
    /// refresh count are those after it.
    /// </summary>
    public static void ShopRefresh(DungeonMapRunState run, int price) =>
        Report("shop_refresh", run).With("offers", Offers(run.shop)).Paid(run, price).With("refresh", run.shop.refreshes).Send();

    /// <summary>
    /// Must be sent before DungeonPerkShop.Close, because the purchases are read from the shop
    /// state of this visit.
    /// </summary>
    public static void ShopClose(DungeonMapRunState run) => Report("shop_close", run)
        .With("purchases", run.shop.purchases).With("mana", run.mana).With("no_purchase", run.shop.purchases == 0).Send();

    /// <summary>
    /// A watched ad gives two events, "start" with amount 0 and then "complete" or "fail" with the
    /// mana granted. Without a run, its id and stage are null.
    /// </summary>
    public static void Ad(string kind, string result, int amount = 0, DungeonMapRunState? run = null) => Report("ad")
        .With("kind", kind).With("result", result).With("amount", amount).With("run_id", run?.runId).With("stage", run?.current).Send();

    /// <summary>
    /// Outside a battle the stage falls back to the node where the run stands, and without a run it
    /// is null.
    /// </summary>
    public static void ExitOrReturn(DungeonMapRun? run, string action) => Report("exit")
        .With("run_id", run?.State.runId).With("action", action).With("stage", run?.BattleNode?.Id ?? run?.State.current)
        .With("away_seconds", 0).Send();

    /// <summary>
    /// HandleRunFinished has replaced the stored run by now, but this run object still holds its
    /// full state.
    /// </summary>
    public static void RunEnd(DungeonMapRun run)
    {
        var state = run.State;
        // StartAttempt writes the start in the round-trip format "o". Parsing with RoundtripKind
        // keeps it in UTC, so the subtraction is not shifted by the local time zone. A missing or
        // unreadable start gives 0.
        var total = DateTime.TryParse(state.startedUtc, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var start)
            ? (int)(TimeAttackClock.UtcNow - start).TotalSeconds
            : 0;
        Report("run_end", state).With("tutorial", state.tutorial).With("won", run.IsWon).With("reason", run.LossReason)
            .With("route", string.Join('>', state.completed)).With("stages", state.completed.Count).With("rings", state.ringsDestroyed)
            .With("shops", state.shopsOpened).With("active_seconds", (int)state.activeSeconds).With("shop_seconds", (int)state.shopSeconds)
            .With("total_seconds", total).With("mana", state.mana).With("mana_earned", state.manaEarned).With("perks", Perks(state))
            .With("ads", state.adManaViews).With("ticket", state.ticketType).With("red", state.redCleared).Send();
    }

    /// <summary>
    /// Bonus copies are part of the card total, so they are subtracted to be reported apart: 12
    /// cards with 3 bonus copies give cards 9 and bonus_copies 3.
    /// </summary>
    public static void Reward(DungeonMapRun run, DungeonMapRewardGrant grant) => Report("reward", run.State)
        .With("chest", grant.Chest).With("cards", grant.Prizes.Total(PrizeType.CARD) - grant.BonusCopies)
        .With("bonus_copies", grant.BonusCopies).With("red_copies", grant.RedCopies)
        .With("coins", grant.Prizes.Total(PrizeType.COINS)).With("gems", grant.Prizes.Total(PrizeType.GEM)).Send();

    static ModeReport Report(string name) => new("dungeon_map_" + name);

    static ModeReport Report(string name, DungeonMapRunState run) => Report(name).With("run_id", run.runId);

    /// <summary>
    /// Call only after the price has been deducted, as the balance before is computed back from it:
    /// 40 mana left after paying 25 gives 65 before and 40 after.
    /// </summary>
    static ModeReport Paid(this ModeReport report, DungeonMapRunState run, int price) =>
        report.With("price", price).With("mana_before", run.mana + price).With("mana_after", run.mana);

    /// <summary>
    /// The offer stores its rarity as a number. A value without a name in the enum is sent as that
    /// number.
    /// </summary>
    static string RarityOf(DungeonMapOffer offer) => ((UpgradeOfferCardRarityType)offer.rarity).ToString();

    static string Perks(DungeonMapRunState run) => string.Join(',', run.perks.Select(static perk => $"{perk.cardName}:{perk.rank}"));

    /// <summary>
    /// Offers are joined by commas as card, "up" or "new", rarity and price, for example
    /// "name:new:rarity:30".
    /// </summary>
    static string Offers(DungeonMapShopState shop) => string.Join(',',
        shop.offers.Select(static offer => $"{offer.cardName}:{(offer.upgrade ? "up" : "new")}:{RarityOf(offer)}:{offer.price}"));
}
