/*
 * Decides how a run is paid for and counts what was used today. Free entries and ad views are
 * counters in the manager's record of the day, compared with limits from its config, while tickets
 * are a currency in the global variables. Consume spends from one of the two, WatchAd earns a
 * ticket, and RecordGemPurchase only counts and reports a sale. Counters are changed directly in
 * the record, so each change is followed by a save of the progress.
 */
using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>The price of a run: one of the day's free entries, otherwise a ticket. One ticket a day is available for an ad.</summary>
public sealed class DungeonMapTickets : ITicketAd
{
    public const string TicketKey = ModeTickets.Dungeon, AdPlacement = "dungeon_ticket";
    public const int AdTickets = 1;

    readonly DungeonMapManager _manager;
    readonly AdForReward _ad = new(AdPlacement);

    /// <summary>
    /// The ad object gets the same callback, so changes it reports also reach the listeners of
    /// OnStateChanged.
    /// </summary>
    internal DungeonMapTickets(DungeonMapManager manager) => (_manager, _ad.Changed) = (manager, Changed);

    public event Action? OnStateChanged;

    /// <summary>
    /// Stays at 0 if the limit drops below what was used: 2 per day with 3 used gives 0, not -1.
    /// </summary>
    public int FreeLeft => _manager.IsLoaded ? Math.Max(0, _manager.Config.Tickets.FreePerDay - _manager.Today.freeUsed) : 0;

    public static long Balance => Variables?.GetCurrency(TicketKey) ?? 0;

    public static long Gems => Variables?.GetCurrency(Currency.Gems) ?? 0;

    public bool HasEntry => FreeLeft > 0 || Balance > 0;

    public bool IsWatchingAd => _ad.IsWatching;

    public bool IsAdOffered => _manager.IsLoaded && _manager.Today.adTicketsUsed < _manager.Config.Tickets.AdPerDay;

    public bool IsAdReady => _ad.IsReady;

    public bool CanWatchAd => IsAdOffered && _ad.CanWatch;

    bool ITicketAd.IsOffered => IsAdOffered;

    bool ITicketAd.CanWatch => CanWatchAd;

    int ITicketAd.Tickets => AdTickets;

    TimeSpan ITicketAd.TimeToReset => TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow);

    static IGlobalVariables? Variables => Resolver.Find<IGlobalVariables>();

    /// <summary>Uses an entry; returns "free" or "ticket", or null if there is none.</summary>
    public string? Consume()
    {
        // Past this check, having no free entry means Balance is above 0, so Variables exists and
        // the ticket branch may use it without a null check.
        if (!HasEntry) return null;
        // Read before the counter rises; after the last free entry FreeLeft is 0, and the result
        // would be "ticket".
        var isFree = FreeLeft > 0;
        if (isFree) _manager.Today.freeUsed++;
        else Variables!.For("dungeon_map").SubtractCurrency(TicketKey, 1, save: true);
        _manager.Progress.Save();
        Changed();
        return isFree ? "free" : "ticket";
    }

    /// <param name="done">Called with whether a ticket was given.</param>
    public void WatchAd(SceneObject? initiator, Action<bool> done)
    {
        if (!CanWatchAd)
        {
            done(false);
            return;
        }
        DungeonMapAnalytics.Ad("ticket", "start");
        _ad.Watch(initiator, GrantAdTicket, isWatched =>
        {
            // Only failure is reported here, as GrantAdTicket reports completion.
            if (!isWatched) DungeonMapAnalytics.Ad("ticket", "fail");
            done(isWatched);
        });
    }

    /// <summary>Records tickets sold by the shop.</summary>
    public void RecordGemPurchase(int count, long gems)
    {
        // Counts purchases, not tickets: a first sale of 5 tickets gives 1.
        var ofDay = ++_manager.Today.gemPurchases;
        _manager.Progress.Save();
        DungeonMapAnalytics.Ticket("gems", count, (int)gems, ofDay);
        Changed();
    }

    void ITicketAd.Watch(SceneObject initiator, Action<bool> done) => WatchAd(initiator, done);

    void GrantAdTicket()
    {
        var ofDay = ++_manager.Today.adTicketsUsed;
        _manager.Progress.Save();
        Variables?.AddCurrency(TicketKey, AdTickets, save: true);
        DungeonMapAnalytics.Ad("ticket", "complete", AdTickets);
        DungeonMapAnalytics.Ticket("ad", AdTickets, gems: 0, ofDay);
    }

    void Changed() => Events.Tell(OnStateChanged);
}
