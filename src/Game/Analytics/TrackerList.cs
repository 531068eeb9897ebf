/*
 * Builds the trackers and holds the settings that differ between them. All creates the list, with
 * help from Studio for the collector's tracker and from Tutorials and LiveOps for the Quillmetrics
 * mappings. A mapping pairs the name of an event in the game with the name that is sent, and its
 * rules supply the arguments: Copied takes one from the event, while the rules made in Of ask a
 * live-ops data provider.
 */
using Spindrift.LiveOps;
using Key = Spindrift.Analytics.QuillmetricsTrackerItemLiveOpsKey;
using Pair = Spindrift.Analytics.QuillmetricsTrackerItem.EventNamesPair;

namespace Spindrift.Analytics;

/// <summary>
/// The game's trackers and their settings. Purchases are reported only through the publisher's SDK; if trackers reported them as well,
/// revenue would be counted twice.
/// </summary>
static class TrackerList
{
    /// <summary>
    /// Appended directly to a server address, so that address must not end in a slash.
    /// </summary>
    const string CollectorPath = "/analytics/events";

    /// <summary>Resources whose changes are reported. Coins and cash are left out, since they change with every hit.</summary>
    static readonly string[] s_watched = [Currency.Gems, Currency.Keys, "duelTicket", "infTicket", GEM.Resources.AdsTicketResourceName];

    /// <summary>
    /// Every call makes new trackers. Initialize one set only, since two studio trackers would
    /// write their queues to the same file.
    /// </summary>
    internal static BaseAnalyticsTracker[] All() =>
    [
        new AppMetricaAnalyticsTracker(),
        new FirebaseAnalyticsTracker { goldResourceName = Currency.Gems },
        new SpindleQuillmetricsTracker { sendPurchaseEvents = false, interestingResources = s_watched, items = [Tutorials(), LiveOps()] },
        new AppsFlyerAnalyticsTracker { initializedElsewhere = true, trackPurchases = false },
        new GameAnalyticsTracker { initializedElsewhere = true, sendBusinessEvents = false, interestingResources = s_watched },
        new OrbiskAnalyticsTracker(),
        Studio(),       // last, since it adds device details to the values shared by all trackers
    ];

    /// <summary>
    /// LaunchNotification looks up its service when the tracker calls it, so the service need not
    /// exist when the list is built. The names in forceSendAfter are sent without waiting for the
    /// batch interval, though not during the pause after a failure.
    /// </summary>
    static ServerApiV2AnalyticsTracker Studio() => new()
    {
        debugUrl = CustomBuildSettings.Instance.debugServers.serverUrl + CollectorPath,
        releaseUrl = CustomBuildSettings.Instance.releaseServers.serverUrl + CollectorPath,
        interestingResources = s_watched,
        logEventsToFile = DebugModel.allowDebugTools,
        LaunchNotification = static () => Resolver.Find<Engagement.ApplicationNotifierService>()?.PushInfo.IntentData,

        // Only the end of a run is reported.
        forbiddenEvents =
        [
            GameplayEvents.RunStarted, GameplayEvents.EscapePerformed, GameplayEvents.CurrencyEarned, GameplayEvents.ReviveUsed,
            GameplayEvents.BallBounced, GameplayEvents.CritHit, GameplayEvents.RingDestroyed, GameplayEvents.BoostUsed,
            GameplayEvents.CardPicked, GameplayEvents.CardRefreshUsed, GameplayEvents.GetAll3CardsUsed, GameplayEvents.PlayerLevelUp,
            GameplayEvents.CoinMultiplierActivated,
        ],
        forceSendAfter = [UniversalAnalyticsModule.AppStarted, UniversalAnalyticsModule.AppSuspend],
        eventsForRestricted = [UniversalAnalyticsModule.AppStarted, GameplayEvents.RunFinished],
    };

    static QuillmetricsTrackerItem Tutorials()
    {
        return new() { eventNames = [Step("game_tutorial_show"), Step("game_tutorial_close")] };

        // The event keeps its name and its arguments keep their keys, so renaming one in the game
        // also changes what is reported.
        static Pair Step(string name) => new(name, name) { rules = [Copied("name"), Copied("step"), Copied("skip")] };
    }

    static QuillmetricsTrackerItemArgRuleByKey Copied(string key) => new(key, key);

    /// <summary>
    /// Single-player events and tournaments share the names lo_start and lo_end, so lo_type has to
    /// tell them apart. The win event takes its values from its own arguments, so the code that
    /// raises it must supply all five keys.
    /// </summary>
    static QuillmetricsTrackerItem LiveOps()
    {
        var tournaments = new QuillmetricsTrackerItemLiveOpsTournamentDataProvider();
        var events = new QuillmetricsTrackerItemLiveOpsSPEDataProvider();
        return new()
        {
            eventNames =
            [
                Of(events, SimpleSinglePlayerEvent.StartEvent, "lo_start", Key.lo_type, Key.number_lo, Key.time_to_end),
                Of(events, SinglePlayerEventStartPopup.OpenEvent, "lo_show", Key.lo_type, Key.number_lo, Key.stage, Key.time_to_end),
                Of(events, BaseSinglePlayerEvent.ProgressChangedEvent, "lo_progress", Key.lo_type, Key.number_lo, Key.stage, Key.progress),
                new(BaseSinglePlayerEvent.WinEvent, "lo_end")
                {
                    rules = [Copied("lo_type"), Copied("number_lo"), Copied("stage"), Copied("prize"), Copied("end_type")],
                },
                Of(tournaments, "TournamentQualifyStart", "lo_start", Key.lo_type, Key.lo_id, Key.number_lo, Key.time_to_end),
                Of(tournaments, "TournamentCompleted", "lo_end", Key.lo_type, Key.lo_id, Key.number_lo, Key.end_type),
            ],
        };

        // Makes one rule for each key, all with the same provider: "TournamentCompleted" becomes
        // "lo_end" with four rules that ask the tournament provider.
        static Pair Of(ILiveOpsDataProvider provider, string heard, string sent, params Key[] keys) =>
            new(heard, sent) { rules = Array.ConvertAll(keys, key => new QuillmetricsTrackerItemLiveOpsRule(key, provider)) };
    }
}
