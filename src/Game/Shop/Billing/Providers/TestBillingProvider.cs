/*
 * Completes purchases without a store or a payment. InitiatePurchase finds a price, sends an event
 * with the arguments of a store purchase, and then reports completion through the base class.
 * Prices come from the product itself, from a debug setting that makes them free, or from an
 * amount drawn once per product.
 */
using System.Globalization;
using Args = Spindrift.Shop.BillingManager.Events.SuccessPurchasing.Args;

namespace Spindrift.Shop;

/// <summary>Replaces the store in tests: every purchase succeeds at once, and missing prices are made up.</summary>
public sealed class TestBillingProvider : BaseBillingProvider
{
    const int TransactionDigits = 25;

    readonly Dictionary<string, float> priceDictionary = [];

    public override PurchasingAvailability IsPurchasingAvailable => PurchasingAvailability.available;

    public static string GetTransactionID() => string.Concat(Enumerable.Range(0, TransactionDigits).Select(static _ => Dice.Range(0, 10)));

    public override void InitiatePurchase(IPurchasableProduct? purchasableProduct)
    {
        // A null product is ignored, with no event.
        if (purchasableProduct is null) return;
        var (price, args) = (GetProductPrice(purchasableProduct), new GameEventsArgs(this));
        args.SetArg(Args.realPriceValue, price.Value?.ToString());
        args.SetArg(Args.realPriceCurrency, price.CurrencyName);
        args.SetArg(Args.transactionId, GetTransactionID());
        args.SetArg(Args.reciept, "");
        args.SetArg(Args.originalPurchaseJson, "");
        args.SetArg(Args.productId, purchasableProduct.ProductName);
        // This name comes from the nested Events class below, not from BillingManager.Events,
        // which keeps test purchases apart from those of the store.
        BillingManager.Events.Send(Events.SuccessPurchasing.name, args);
        // The order's id is not recorded, since a game with the same seed creates the same id again.
        OnPurchaseComplete(Paid(purchasableProduct, orderId: null));
    }

    public override IProductPrice GetProductPrice(IPurchasableProduct product)
    {
        // The product's own price wins unless it is empty; then the debug setting is asked, and
        // only after that is a price made up.
        var price = product.GetProductPrice(PriceTypes.Real) is { Empty: false } own ? own
            : DebugModel.showFreePrices ? new BaseProductPrice { CurrencyName = "", Value = "FREE", NumericValue = "0" }
            : Invented(product.ProductName);
        OnProductInformationReady(product, price);
        return price;
    }

    BaseProductPrice Invented(string productName)
    {
        // The drawn amount is remembered, so a product keeps its price between calls. A draw of
        // 12.5 gives the value "12.50 $" and the numeric value "12.50".
        if (!priceDictionary.TryGetValue(productName, out var amount)) priceDictionary[productName] = amount = Dice.Range(1f, 100f);
        var number = amount.ToString("0.00", CultureInfo.InvariantCulture);
        return new BaseProductPrice { CurrencyName = "$", Value = number + " $", NumericValue = number };
    }

    public static class Events
    {
        /// <summary>Sent for each test purchase, with the arguments of a store's event.</summary>
        public static class SuccessPurchasing
        {
            public const string name = "TestBillingProvider.successPurchasing";
        }
    }
}
