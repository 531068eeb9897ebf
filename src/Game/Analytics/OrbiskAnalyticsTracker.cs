/*
 * Passes purchase events of the game to the publisher's SDK as one of three reports: start, error
 * or success. The constructor subscribes to five event names; OnNext sends the two kinds of
 * success to TrackPurchase and the others to Track. Track remembers the placement of an attempt
 * and TrackPurchase reads it back, so the attempt must be heard first. Text and Number turn
 * untyped arguments into the values that the reports take.
 */
using System.Globalization;
using Spindrift.Shop;
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;
using Report = Spindrift.PublisherSdk.InAppPurchasing.PurchaseEvents;

namespace Spindrift.Analytics;

/// <summary>Tells the publisher's SDK of every step of a purchase for money.</summary>
public sealed class OrbiskAnalyticsTracker : IGameEventObserver
{
    /// <summary>The store's answer does not say where a product was offered.</summary>
    readonly Dictionary<string, string> _placements = [];

    public OrbiskAnalyticsTracker(IGameEventObserverble events)
    {
        string[] names =
        [
            PurchaseEvents.TryPurchaseEvent.name, PurchaseEvents.FailurePurchasing.name, PurchaseEvents.CanceledPurchasing.name, Paid.name,
            TestBillingProvider.Events.SuccessPurchasing.name,
        ];
        foreach (var name in names) events.Subscribe(this, name);
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        // Both kinds of success are read with the keys of Paid.Args, so the test provider must use
        // the same ones. Its purchases are marked as sandbox.
        if (eventId is Paid.name or TestBillingProvider.Events.SuccessPurchasing.name) TrackPurchase(gameEventArgs, eventId != Paid.name);
        else if (gameEventArgs.Sender is RealCurrencyProductController) Track(eventId, gameEventArgs);
    }

    static string Text(GameEventsArgs args, string key) => Convert.ToString(args.GetArg(key), CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Text writes numbers in the invariant culture, so "4.99" is read back as 4.99 on any device;
    /// empty or unreadable text gives 0.
    /// </summary>
    static float Number(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>The game knows no rates: 0 for any other currency.</summary>
    static float InDollars(float price, string currency) => currency == "USD" ? price : 0;

    void Track(string eventId, GameEventsArgs args)
    {
        var (product, placement) = (Text(args, PurchaseEvents.Args.productName), Text(args, PurchaseEvents.Args.placement));
        var (currency, price) = (Text(args, PurchaseEvents.Args.currency), Number(Text(args, PurchaseEvents.Args.price)));
        if (eventId == PurchaseEvents.TryPurchaseEvent.name)
        {
            // A new attempt overwrites the product's placement. TrackPurchase looks it up by
            // productId, so productName must hold the same text here, or the placement is reported
            // as empty.
            Report.LogPurchaseInit(_placements[product] = placement, product, product, currency, price, InDollars(price, currency));
            return;
        }
        var error = eventId == PurchaseEvents.CanceledPurchasing.name
            ? "user cancelled"
            : Text(args, PurchaseEvents.FailurePurchasing.Args.message);
        Report.LogPurchaseError(placement, error, product, product, currency, price, InDollars(price, currency));
    }

    void TrackPurchase(GameEventsArgs args, bool isSandbox)
    {
        var (id, currency) = (Text(args, Paid.Args.productId), Text(args, Paid.Args.realPriceCurrency));
        var price = Number(Text(args, Paid.Args.realPriceValue));
        Report.LogPurchaseSuccess(
            _placements.GetValueOrDefault(id, ""), Text(args, Paid.Args.transactionId), id, Text(args, Paid.Args.productName),
            Text(args, Paid.Args.productType), currency, price, InDollars(price, currency), Text(args, Paid.Args.reciept), isSandbox,
            googlePlayAppPublicKey: "", androidPurchaseSignature: "", Text(args, Paid.Args.originalPurchaseJson));
    }
}
