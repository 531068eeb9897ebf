namespace Spindrift.PublisherSdk;

/// <summary>The steps of a purchase. The game reports them through <see cref="InAppPurchasing.PurchaseEvents"/>.</summary>
public interface IInAppPurchasesAnalyticsService : IInAppPurchasesAnalytics;

/// <summary>A back end has the members that it reports.</summary>
public interface IInAppPurchasesAnalytics
{
    void LogStoreShow() { }

    void LogOfferShow(string offerType, string offerName, string productName) { }

    void LogPurchaseInit(PurchaseInfo purchase) { }

    void LogPurchaseSuccess(PurchaseInfo purchase, PurchaseProof proof);

    void LogPurchaseError(PurchaseInfo purchase, string errorMessage) { }
}

/// <summary>Prices have two decimals; the real one is in dollars.</summary>
public sealed record PurchaseInfo(
    string Placement, string ProductId, string ProductName, string CurrencyCode, string LocalizedPrice, string RealPrice);

/// <summary>What the store has answered. Receipt, key, signature and document belong in no file and no log.</summary>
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
