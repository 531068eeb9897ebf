/*
 * Gives a duel ticket for an ad once per local day. Watch plays the ad only while IsOffered holds,
 * and Grant adds the ticket and stores the day, which closes the offer until the day turns. One
 * shared instance holds the ad and its listeners; the static members reach it, and the interface
 * members forward to them for the shop.
 */
using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>Offers one ticket for an ad on each local day.</summary>
public sealed class DuelAdTicket : ITicketAd
{
    public const string AdPlacement = "duel_ticket";
    public const int AdTickets = 1;
    const string DayKey = "duel_ad_ticket_day";

    readonly AdForReward _ad = new(AdPlacement);
    Action? _changed;

    /// <summary>
    /// The lambda reads _changed at each call, so listeners added later are heard too.
    /// </summary>
    public DuelAdTicket() => _ad.Changed = () => Events.Tell(_changed);

    /// <summary>Raised when the ad has become ready, started or ended.</summary>
    public static event Action Changed
    {
        add => Game.Shared<DuelAdTicket>()._changed += value;
        remove => Game.Shared<DuelAdTicket>()._changed -= value;
    }

    public static string TodayKey => DuelStake.TodayKey;

    public static bool IsOffered
    {
        get
        {
            var taken = Resolver.Find<IPrefs>()?.GetString(DayKey);
            // TurnDay works on a local copy, so asking stores nothing. Without prefs there is no
            // offer.
            return taken != null && DailyCounters.TurnDay(ref taken, TodayKey);
        }
    }

    /// <summary>Whether the ad can be watched. Expensive: check on events, not in every frame.</summary>
    public static bool CanWatch => IsOffered && Ad.CanWatch;

    public static TimeSpan TimeToReset => TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow);

    internal static ITicketAd ForShop => Game.Shared<DuelAdTicket>();

    int ITicketAd.Tickets => AdTickets;

    bool ITicketAd.IsOffered => IsOffered;

    bool ITicketAd.CanWatch => CanWatch;

    TimeSpan ITicketAd.TimeToReset => TimeToReset;

    static AdForReward Ad => Game.Shared<DuelAdTicket>()._ad;

    public static bool IsAdReady() => Ad.IsReady;

    public static void Watch(SceneObject? initiator, Action<bool>? done)
    {
        // If today's ticket is taken, the caller still gets an answer: false.
        if (IsOffered) Ad.Watch(initiator, Grant, done);
        else done?.Invoke(false);
    }

    void ITicketAd.Watch(SceneObject initiator, Action<bool> done) => Watch(initiator, done);

    static void Grant()
    {
        Resolver.Need<IGlobalVariables>().AddCurrency(DuelEconomy.TicketKey, AdTickets, save: true);
        Resolver.Need<IPrefs>().SetString(DayKey, TodayKey);
    }
}
