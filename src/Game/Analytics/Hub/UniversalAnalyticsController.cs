using System.Globalization;
using Spindrift.Engagement;
using Spindrift.PublisherSdk;
using Spindrift.Shop;
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;

namespace Spindrift.Analytics;

/// <summary>Turns game events into reports. Events that no tracker needs are dropped at once.</summary>
public sealed class UniversalAnalyticsController : IGameEventObserver
{
    public const string DO_NOT_TRACK = "DoNotTrack";

    static readonly string[] s_ofPurchase =
    [
        Paid.Args.realPriceValue, Paid.Args.realPriceCurrency, Paid.Args.transactionId, Paid.Args.reciept, Paid.Args.originalPurchaseJson,
        Paid.Args.productId, Paid.Args.productType, Paid.Args.productName,
    ];

    readonly UniversalAnalyticsModule _analytics;
    readonly List<IGameEventProcessor> _processors = [];

    public UniversalAnalyticsController(IGameEventObserverble eventManager, UniversalAnalyticsModule analytics)
    {
        _analytics = analytics;
        eventManager.Subscribe(this);
    }

    /// <summary>
    /// Adds a processor that extends events before they are reported. It must finish without waiting, as its routine is stepped only once.
    /// </summary>
    public void RegisterEventProcessor(IGameEventProcessor processor) => _processors.Add(processor);

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        if (gameEventArgs.GetArg(DO_NOT_TRACK) is true) return;
        if (eventId is Paid.name or TestBillingProvider.Events.SuccessPurchasing.name) SuccessPurchaseTracking(_analytics, gameEventArgs);
        else if (_analytics.IsWanted(eventId)) DefaultEventHandlerOnTrackEvent(_analytics, eventId, Processed(eventId, gameEventArgs));
    }

    /// <summary>Reports a purchase. Missing values are sent as empty texts.</summary>
    public static void SuccessPurchaseTracking(IUniversalAnalytics analytics, GameEventsArgs eventArgs) => analytics.TrackPurchase(
        s_ofPurchase.ToDictionary(static key => key, key => Text(eventArgs.GetArg(key))), eventArgs.GetArg(Paid.Args.valid) is true);

    public static void DefaultEventHandlerOnTrackEvent(IUniversalAnalytics analytics, string eventId, GameEventsArgs eventArgs)
    {
        Dictionary<string, string> values = [];
        foreach (var (key, value) in eventArgs.args) values[key] = Text(value);

        // A link's query may contain a gift code.
        const string Link = DeepLinkManager.DEEP_LINK_ARG;
        if (values.TryGetValue(Link, out var link)) values[Link] = LinkPrivacy.ForLog(link);
        analytics.TrackEvent(eventId, values);
    }

    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    GameEventsArgs Processed(string eventId, GameEventsArgs heard)
    {
        var args = new GameEventsArgs(heard);
        foreach (var processor in _processors) processor.ProcessEvent(eventId, args).MoveNext();
        return args;
    }
}
