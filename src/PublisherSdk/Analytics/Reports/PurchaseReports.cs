/*
 * Sends events for the store, its offers and the steps of a purchase. The purchase methods give
 * Send a mask flag, an event name and sometimes one extra pair, and Send drops the steps that Mask
 * leaves out. Store and offer events depend on ReportsShows instead. These settings are read at
 * each call, so a change applies from the next event on.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports the store and its purchases. Of a purchase's proof it reports only the transaction number.</summary>
public sealed class PurchaseReports(IAnalytics analytics) : IInAppPurchasesAnalytics
{
    public string PurchaseInitEventName = "iap_buy", PurchaseSucceedEventName = "iap_buy_ok", PurchaseErrorEventName = "iap_buy_error";

    public PurchaseEventsMask Mask = PurchaseEventsMask.All;

    /// <summary>Also reports products that the player has only seen.</summary>
    public bool ReportsShows = true;

    public void LogStoreShow()
    {
        if (ReportsShows) analytics.SendEvent("iap_open_store");
    }

    public void LogOfferShow(string offerType, string offerName, string productName)
    {
        if (!ReportsShows) return;
        Dictionary<string, object> offer = new() { ["type_offer"] = offerType, ["offer_name"] = offerName, ["product"] = productName };
        analytics.SendEvent("iap_offer", offer);
    }

    public void LogPurchaseInit(PurchaseInfo purchase) => Send(PurchaseEventsMask.PurchaseClick, PurchaseInitEventName, purchase);

    public void LogPurchaseSuccess(PurchaseInfo purchase, PurchaseProof proof) =>
        Send(PurchaseEventsMask.PurchaseSuccess, PurchaseSucceedEventName, purchase, ("tr_id", proof.TransactionId));

    public void LogPurchaseError(PurchaseInfo purchase, string errorMessage) =>
        Send(PurchaseEventsMask.PurchaseFailed, PurchaseErrorEventName, purchase, ("error_text", errorMessage));

    void Send(PurchaseEventsMask step, string name, PurchaseInfo purchase, (string Key, string Value)? outcome = null)
    {
        if (!Mask.HasFlag(step)) return;
        Dictionary<string, object> parameters = new() { ["placement"] = purchase.Placement };
        // A click on a purchase has no outcome, so the pattern fails on null and no key is added.
        if (outcome is var (key, value)) parameters[key] = value;
        parameters["sku"] = purchase.ProductId;
        parameters["product"] = purchase.ProductName;
        parameters["cur"] = purchase.CurrencyCode;
        parameters["amt_cur"] = purchase.LocalizedPrice;
        parameters["amt_usd"] = purchase.RealPrice;
        analytics.SendEvent(name, parameters);
    }
}

/// <summary>
/// Each step has its own bit, so 6 selects success and failure without the click. A new step needs
/// an unused bit and a place in All, or the default Mask would drop it.
/// </summary>
[Flags]
public enum PurchaseEventsMask
{
    PurchaseClick = 1,
    PurchaseSuccess = 2,
    PurchaseFailed = 4,
    All = PurchaseClick | PurchaseSuccess | PurchaseFailed,
}
