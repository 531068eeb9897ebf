/*
 * Turns shown products, successful purchases and the end of the tutorial into TikTok events. Wake
 * subscribes to the two game events and Start to the tutorial, while Destroyed ends the latter
 * subscription. OnNext reads the event's arguments as text, lets About build the properties and
 * passes them to TikTokTracker.
 */
using Spindrift.Shop;
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;

namespace Spindrift.Analytics;

/// <summary>Reports products that were seen or bought, and the end of the tutorial.</summary>
public sealed class TikTokEventsHandler : Component, IGameEventObserver
{
    ILobbyTutorial? _tutorial;

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        // Track checks this too; checking here saves building properties that would be dropped.
        if (!TikTokTracker.IsOpen) return;
        if (eventId == Paid.name)
        {
            var id = Text(Paid.Args.productId);
            var values = About(id, Text(Paid.Args.realPriceValue), Text(Paid.Args.realPriceCurrency));
            // About adds "value" only if the price could be parsed. Otherwise the purchase is sent
            // without contents.
            if (values.TryGetValue("value", out var price))
                values["contents"] = new[] { new Dictionary<string, object> { ["content_id"] = id, ["price"] = price, ["quantity"] = 1 } };
            TikTokTracker.Track(new TikTokEvent("Purchase", values));
        }
        else if (Text(PurchaseEvents.Args.productName) is { Length: > 0 } name)
        {
            var values = About(name, Text(PurchaseEvents.Args.price), Text(PurchaseEvents.Args.currency));
            TikTokTracker.Track(new TikTokEvent("ViewContent", values));
        }

        // A missing argument becomes an empty string, which the callers treat as absent.
        string Text(string key) => Convert.ToString(gameEventArgs.GetArg(key), StringTools.culture) ?? "";
    }

    protected override void Wake()
    {
        var events = Resolver.Need<IGameEventObserverble>();
        events.Subscribe(this, BillingManager.Events.ProductShow.name);
        events.Subscribe(this, Paid.name);
    }

    /// <summary>
    /// The tutorial is kept in a field so that Destroyed unsubscribes from the same object. If
    /// there is none, both steps do nothing.
    /// </summary>
    protected override void Start() => (_tutorial = Resolver.Find<ILobbyTutorial>())?.TutorialsCompleted.OnValueChanged += FollowTutorial;

    protected override void Destroyed() => _tutorial?.TutorialsCompleted.OnValueChanged -= FollowTutorial;

    static void FollowTutorial(bool isCompleted)
    {
        if (isCompleted) TikTokTracker.Track(new TikTokEvent("CompleteTutorial", []));
    }

    static Dictionary<string, object> About(string product, string price, string currency)
    {
        Dictionary<string, object> values = new() { ["content_type"] = "product", ["content_id"] = product };
        // A price that cannot be parsed is left out and not sent as 0; an empty currency is left
        // out too.
        if (StringTools.FloatTryParse(price, out var value)) values["value"] = value;
        if (currency != "") values["currency"] = currency;
        return values;
    }
}
