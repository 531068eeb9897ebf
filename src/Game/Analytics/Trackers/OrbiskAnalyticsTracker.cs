/*
 * Follows a purchase for real money from the attempt to its outcome. Track reports attempts,
 * failures and cancellations, and TrackPurchase reports success. They share the placements: an
 * attempt stores where the product was offered, and the later success reads it back, because its
 * own parameters lack it.
 */
using Spindrift.Shop;
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;
using Report = Spindrift.PublisherSdk.InAppPurchasing.PurchaseEvents;

namespace Spindrift.Analytics;

/// <summary>Reports every step of a purchase for money to the publisher's SDK, which passes it on to all its services.</summary>
public sealed class OrbiskAnalyticsTracker : BaseAnalyticsTracker
{
    /// <summary>Where each product was offered, since the store's answer does not include this.</summary>
    readonly Dictionary<string, string> _placements = [];

    public override Analytics TypeAnalytics => Analytics.Orbisk;

    public override bool Takes(string eventName) => eventName
        is PurchaseEvents.TryPurchaseEvent.name or PurchaseEvents.FailurePurchasing.name or PurchaseEvents.CanceledPurchasing.name;

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        // Purchases that CheckRealCurrency doesn't recognise as paid with real money stop here,
        // before a placement is stored.
        if (!Takes(eventName) || !CheckRealCurrency(paramObjects)) return;
        var (product, placement) = (Text(PurchaseEvents.Args.productName), Text(PurchaseEvents.Args.placement));
        var (currency, price) = (Text(PurchaseEvents.Args.currency), Number(Text(PurchaseEvents.Args.price)));
        if (eventName == PurchaseEvents.TryPurchaseEvent.name)
        {
            // The assignment stores the placement and passes it on in one step. A new attempt for
            // the same product overwrites the old placement.
            Report.LogPurchaseInit(_placements[product] = placement, product, product, currency, price, InDollars(price, currency));
            return;
        }
        var isCancelled = eventName == PurchaseEvents.CanceledPurchasing.name;
        // A cancellation gets a fixed text; only a failure reads its message from the event.
        var error = isCancelled ? "user cancelled" : Text(PurchaseEvents.FailurePurchasing.Args.message);
        Report.LogPurchaseError(placement, error, product, product, currency, price, InDollars(price, currency));

        string Text(string key) => Param(paramObjects, key);
    }

    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated)
    {
        var (id, currency, price) = (Text(Paid.Args.productId), Text(Paid.Args.realPriceCurrency), Number(Text(Paid.Args.realPriceValue)));
        // Purchases made through the test provider are marked as sandbox, so they can be told
        // apart from real revenue.
        var isSandbox = BillingManager.ActiveBillingProvider is TestBillingProvider;
        // The placement is found only if this product id equals the product name stored by the
        // attempt. Without a stored attempt, for example one from an earlier session, it is sent
        // empty.
        Report.LogPurchaseSuccess(
            _placements.GetValueOrDefault(id, ""), Text(Paid.Args.transactionId), id, Text(Paid.Args.productName),
            Text(Paid.Args.productType), currency, price, InDollars(price, currency), Text(Paid.Args.reciept), isSandbox,
            googlePlayAppPublicKey: "", androidPurchaseSignature: "", Text(Paid.Args.originalPurchaseJson));

        string Text(string key) => Param(parameters, key);
    }

    /// <summary>
    /// A price that can't be read becomes 0, so the step is still reported.
    /// </summary>
    static float Number(string text) => StringTools.FloatTryParse(text, out var number) ? number : 0;

    /// <summary>The price in US dollars; 0 for other currencies, since the game has no exchange rates.</summary>
    static float InDollars(float price, string currency) => currency == "USD" ? price : 0;
}
