namespace Spindrift.PublisherSdk;

/// <summary>Reports the steps of a purchase. The game uses it through <see cref="InAppPurchasing.PurchaseEvents"/>.</summary>
public interface IInAppPurchasesAnalyticsService : IInAppPurchasesAnalytics;

/// <summary>Purchase events of one back end, which implements only those it reports.</summary>
public interface IInAppPurchasesAnalytics
{
    void LogStoreShow() { }

    void LogOfferShow(string offerType, string offerName, string productName) { }

    void LogPurchaseInit(PurchaseInfo purchase) { }

    void LogPurchaseSuccess(PurchaseInfo purchase, PurchaseProof proof);

    void LogPurchaseError(PurchaseInfo purchase, string errorMessage) { }
}

/// <summary>A product in a purchase event. Prices have two decimals; the real price is in US dollars.</summary>
public sealed record PurchaseInfo(
    string Placement, string ProductId, string ProductName, string CurrencyCode, string LocalizedPrice, string RealPrice);

/// <summary>The store's proof of a purchase. Receipt, key, signature and document must not appear in any file or log.</summary>
public sealed class PurchaseProof
{
    public string TransactionId = "", ProductType = "";

    public string Receipt = "", GooglePlayAppPublicKey = "", AndroidPurchaseSignature = "", AndroidPurchaseJson = "";

    public bool IsSandbox;
}

sealed class InAppPurchasesAnalyticsService : Category<IInAppPurchasesAnalytics>, IInAppPurchasesAnalyticsService
{
    public void LogStoreShow() => Each(static backEnd => backEnd.LogStoreShow());

    public void LogOfferShow(string offerType, string offerName, string productName) =>
        Each(backEnd => backEnd.LogOfferShow(offerType, offerName, productName));

    public void LogPurchaseInit(PurchaseInfo purchase) => Each(backEnd => backEnd.LogPurchaseInit(purchase));

    public void LogPurchaseSuccess(PurchaseInfo purchase, PurchaseProof proof) =>
        Each(backEnd => backEnd.LogPurchaseSuccess(purchase, proof));

    public void LogPurchaseError(PurchaseInfo purchase, string errorMessage) =>
        Each(backEnd => backEnd.LogPurchaseError(purchase, errorMessage));
}
