using static Spindrift.Core.CommonEventsAndConstants.Args;
using static Spindrift.Core.CommonEventsAndConstants.EventTypes;
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;

namespace Spindrift.Analytics;

/// <summary>Reports the start and end of levels, quests, purchases, and how currencies are earned and spent.</summary>
public sealed class GameAnalyticsTracker : BaseAnalyticsTracker
{
    const string Service = nameof(Analytics.GameAnalytics), PURCHASE_ITEM_TYPE = "shop", PURCHASE_CART_TYPE = "shop";

    public bool initializedElsewhere, sendBusinessEvents = true;
    public string[] interestingResources = [];

    public override Analytics TypeAnalytics => Analytics.GameAnalytics;

    public override bool Takes(string eventName) => eventName == QUEST_STATE_EVENT || StatusOf(eventName) != null;

    /// <summary>
    /// Starts the service. The player has already answered the tracking request, which the publisher's SDK shows during loading.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        if (!initializedElsewhere) Collector?.Prepare(Service, static _ => { });
        Watch(interestingResources, static resource => new GameAnalyticsResourceTracker(resource));
    }

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        if (StatusOf(eventName) is { } status && TryGetValidValues(paramObjects, out var level, out var isMainSeason) && isMainSeason)
            Send("progression", new() { ["status"] = status, ["progression01"] = $"level{level}" });
        if (eventName == QUEST_STATE_EVENT && paramObjects.TryGetValue(QUEST_STATE, out var state)
            && Resolver.Need<IDialoguesModule>().ParseQuestState(state) is QuestState.Success or QuestState.Abandoned
            && paramObjects.TryGetValue(QUEST_NAME, out var quest))
            Send("design", new() { ["event_id"] = $"QuestStateChanged:{quest}:{state}" });
    }

    /// <summary>
    /// Reports a purchase if it is signed. Receipt and signature are left out, since collected events may be stored in a file.
    /// </summary>
    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated)
    {
        if (!sendBusinessEvents || !StringTools.FloatTryParse(Param(parameters, Paid.Args.realPriceValue), out var price)) return;
        if (SignedPurchase.Of(Param(parameters, Paid.Args.reciept)) is null) return;
        Send("business", new()
        {
            ["currency"] = Param(parameters, Paid.Args.realPriceCurrency), ["amount"] = (int)Math.Round(price * 100.0),
            ["item_type"] = PURCHASE_ITEM_TYPE, ["item_id"] = Param(parameters, Paid.Args.productId), ["cart_type"] = PURCHASE_CART_TYPE,
        });
    }

    internal static void Send(string kind, Dictionary<string, object> values) => Collector?.Collect(Service, kind, values);

    static string? StatusOf(string eventName) => eventName switch
    {
        StartScenarioEvents.StartLvl.name => GameAnalyticsConstants.ProgressionEvents.START,
        WinScenarioEvents.Win.name => GameAnalyticsConstants.ProgressionEvents.COMPLETE,
        LoseScenarioEvents.Lose.name or LoseScenarioEvents.PrematureExit.name => GameAnalyticsConstants.ProgressionEvents.FAIL,
        _ => null,
    };
}
