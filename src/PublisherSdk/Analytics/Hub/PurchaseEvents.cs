// In a namespace of its own, since the shop's game events have the same name.
namespace Spindrift.PublisherSdk.InAppPurchasing;

/// <summary>The game's way to report the steps of a purchase. Does nothing without the analytics module.</summary>
public static class PurchaseEvents
{
    /// <summary>
    /// When this is null, the ?. in the methods below also skips their arguments, so no
    /// PurchaseInfo is built and no price is formatted.
    /// </summary>
    static IInAppPurchasesAnalyticsService? Service => Orbisk.ServiceLocator.Resolve<IInAppPurchasesAnalyticsService>();

    public static void LogStoreShow() => Service?.LogStoreShow();

    public static void LogOfferShow(string offerType, string offerName, string productName) =>
        Service?.LogOfferShow(offerType, offerName, productName);

    /// <summary>
    /// Both prices become text here. PurchaseReports sends localizedPrice as amt_cur, next to the
    /// currency code, and realPrice as amt_usd; both are floats, so the compiler does not notice if
    /// they are swapped.
    /// </summary>
    public static void LogPurchaseInit(
        string placement, string productId, string productName, string currencyCode, float localizedPrice, float realPrice) =>
        Service?.LogPurchaseInit(new PurchaseInfo(placement, productId, productName, currencyCode, Text(localizedPrice), Text(realPrice)));

    /// <summary>
    /// Splits the flat argument list in two: PurchaseInfo describes the product and its price, just
    /// as for the other two steps, while PurchaseProof carries what exists only after a successful
    /// purchase. Most parameters are strings, so callers must watch their order.
    /// </summary>
    public static void LogPurchaseSuccess(
        string placement, string transactionId, string productId, string productName, string productType, string currencyCode,
        float localizedPrice, float realPrice, string receipt, bool isSandbox, string googlePlayAppPublicKey,
        string androidPurchaseSignature, string androidPurchaseJson) =>
        Service?.LogPurchaseSuccess(
            new PurchaseInfo(placement, productId, productName, currencyCode, Text(localizedPrice), Text(realPrice)),
            new PurchaseProof
            {
                TransactionId = transactionId, ProductType = productType, Receipt = receipt, IsSandbox = isSandbox,
                GooglePlayAppPublicKey = googlePlayAppPublicKey, AndroidPurchaseSignature = androidPurchaseSignature,
                AndroidPurchaseJson = androidPurchaseJson,
            });

    public static void LogPurchaseError(
        string placement, string errorMessage, string productId, string productName, string currencyCode, float localizedPrice,
        float realPrice) =>
        Service?.LogPurchaseError(
            new PurchaseInfo(placement, productId, productName, currencyCode, Text(localizedPrice), Text(realPrice)), errorMessage);

    /// <summary>
    /// The prices of all three purchase events pass through here, which keeps their format the
    /// same: two decimals, rounded.
    /// </summary>
    static string Text(float price) => CSharpUtility.ToStringInvariant(price, 2, round: true);
}
