using System.Globalization;
using Spindrift.Analytics;
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;

namespace Spindrift.Dormant;

/// <summary>Reports to the engine's own service. This game does not use it, since it takes every event, including each bounce.</summary>
public sealed class PlinthAnalyticsIntegration : BaseAnalyticsTracker
{
    const int MostParams = 10;

    public override Analytics.Analytics TypeAnalytics => Analytics.Analytics.PlinthAnalytics;

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        if (paramObjects.Count > MostParams) DebugConsole.Log("Plinth Analytics has limit of 10 params ");
        var values = paramObjects.ToDictionary(static pair => pair.Key, static object (pair) => pair.Value);
        values.Add("value", optionalValue);
        Collector?.Collect(nameof(Analytics.Analytics.PlinthAnalytics), eventName, values);
    }

    /// <summary>Reports a purchase without its receipt, since collected events may be stored in a file.</summary>
    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated) =>
        Collector?.Collect(nameof(Analytics.Analytics.PlinthAnalytics), "transaction", new Dictionary<string, object>
        {
            [Paid.Args.transactionId] = parameters[Paid.Args.transactionId],
            ["price"] = decimal.Parse(parameters[Paid.Args.realPriceValue].Replace(',', '.'), CultureInfo.InvariantCulture),
            ["currency"] = parameters[Paid.Args.realPriceCurrency], [Paid.Args.productId] = parameters[Paid.Args.productId],
        });
}
