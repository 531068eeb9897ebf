/*
 * Sells through a web checkout and grants only what the server reports as paid. Initialize waits
 * for the player's data and loads the prices, then redeems paid sessions that are still open. A
 * new purchase opens the payment page, and the session id that it returns is verified with the
 * server. Both paths meet in OnCheckoutRetrieved, which finds the product by its price id and
 * either grants it or reports a failure.
 */
namespace Spindrift.Shop;

public sealed class StripeProductPrice : BaseProductPrice
{
    public string priceId = "";
}

/// <summary>Sells in a browser. The page takes the payment, and only purchases that the server confirms as paid are granted.</summary>
public sealed class StripeBillingProvider : BaseBillingProvider
{
    public const float REINITIALIZE_TIMEOUT = 30;

    /// <summary>
    /// Null until the server has answered, which is also how IsInitialized is decided.
    /// </summary>
    Dictionary<string, StripeProductPrice>? priceByProductName;
    StripeServerApi api = null!;

    public override bool IsInitialized => priceByProductName != null;

    public override PurchasingAvailability IsPurchasingAvailable => new(Products.Models is null ? "geModelManager is null" : null);

    public override void Initialize()
    {
        Say("Initialize");
        Run(DoInitialize());
    }

    public override IProductPrice? GetProductPrice(IPurchasableProduct product) =>
        priceByProductName?.GetValueOrDefault(product.ProductName);

    public override void InitiatePurchase(IPurchasableProduct purchasableProduct)
    {
        // Before the prices are loaded, or for a product missing from them, there is no price id
        // to pay with and the purchase fails at once.
        if (GetProductPrice(purchasableProduct) is StripeProductPrice price)
        {
            StripeWebGLBridge.Instance.StartPayment(price.priceId, session => ProcessCheckoutSession(session, purchasableProduct));
            return;
        }
        var text = $"Did not found product {purchasableProduct.ProductName} in price list, check it in Stripe";
        DebugConsole.Log(text);
        Fail(purchasableProduct, text);
    }

    /// <summary>
    /// Waits 30 seconds regardless of the time scale, so a paused game retries too.
    /// </summary>
    static void Retry(Action again) => CoroutineRunner.ImmortalInstance?.DelayedCall(again, REINITIALIZE_TIMEOUT, ignoreTimeScale: true);

    IEnumerator DoInitialize()
    {
        while (!HasPlayer) yield return null;
        var server = Resolver.Need<IServerApiManager>();
        api = new StripeServerApi(BaseServerApiManager.Find<IAuthorizationServerApi>()!, server.HostUrl);
        api.GetPrices(OnPricesLoaded, _ => Retry(() => Run(DoInitialize())));
    }

    void OnPricesLoaded(JSONNode answer)
    {
        priceByProductName = [];
        if (answer is not JSONClass prices) return;
        foreach (var (name, price) in prices)
        {
            var (amount, currency) = (price["price"].Value, price["currency"].Value);
            priceByProductName[name] = new()
            {
                NumericValue = amount, CurrencyName = currency, Value = $"{amount} {currency}", priceId = price["price_id"].Value,
            };
        }
        OnPricesChanged();
        // Needs the prices, because a session names only a price id and the product is looked up
        // from it.
        RedeemPurchases();
    }

    /// <summary>
    /// A failure repeats only this request; the loaded prices stay in use.
    /// </summary>
    void RedeemPurchases() => api.RedeemPurchases(OnPurchasesRetrieved, _ => Retry(RedeemPurchases));

    void OnPurchasesRetrieved(JSONNode answer)
    {
        if (answer is not JSONArray sessions) return;
        // Nobody is waiting for these sessions, so no asked product is passed.
        for (var i = 0; i < sessions.Count; i++) OnCheckoutRetrieved(sessions[i], sessions[i]["id"].Value, asked: null);
    }

    void ProcessCheckoutSession(string checkoutSessionId, IPurchasableProduct asked)
    {
        Say("ProcessCheckoutSession " + checkoutSessionId);
        // No session id means that the page ended without a payment, so the server is not asked.
        if (string.IsNullOrEmpty(checkoutSessionId)) Fail(asked, "Not paid");
        else api.VerifyCheckout(checkoutSessionId, Verified, error => Fail(asked, error.ToString()));

        void Verified(JSONNode session) => OnCheckoutRetrieved(session, checkoutSessionId, asked);
    }

    /// <param name="sessionId">Used as the order's id, so that a session reported twice is granted once.</param>
    /// <param name="asked">The product being bought. Its buyer gets an answer even if the session was for another one.</param>
    void OnCheckoutRetrieved(JSONNode data, string sessionId, IPurchasableProduct? asked)
    {
        var items = data["line_items"] as JSONArray;
        // Only a session with exactly one line item can be matched; with none or several there is
        // no price id to look up.
        var priceId = items is { Count: 1 } ? items[0]["price"].Value : null;
        var product = Products.Named(priceByProductName!.LastOrDefault(entry => entry.Value.priceId == priceId).Key);
        if (product is null)
        {
            var text = "Wrong data from stripe: " + data;
            DebugConsole.Log(text, LogLevel.Error);
            Fail(asked, text);
        }
        else if (data["payment_status"].Value != "paid")
        {
            // The failure names the product that was asked for, or the session's own product when
            // the session is being redeemed.
            Fail(asked ?? product, "Not paid");
        }
        else
        {
            OnPurchaseComplete(Paid(product, sessionId));
            // If A was asked for and the session paid for B, B is granted and A is reported as
            // failed, which ends the wait for A.
            if (asked != null && asked.ProductName != product.ProductName) Fail(asked, "Not paid");
        }
    }
}
