namespace Spindrift.Shop;

/// <summary>Sells for the game's own currencies: it takes the price, and the goods follow within the same call.</summary>
public sealed class LocalCurrencyBillingProvider : BaseBillingProvider
{
    public override PurchasingAvailability IsPurchasingAvailable => PurchasingAvailability.available;

    public override void InitiatePurchase(IPurchasableProduct purchasableProduct)
    {
        var purchase = new ModificatorPricePurchase(purchasableProduct);
        purchase.PurchaseComplete += (_, _, _) => OnPurchaseComplete(new PurchasableProduct(purchasableProduct));
        purchase.PurchaseFailed += (_, _, _) => Fail(purchasableProduct, "");
        try
        {
            purchase.DoPurchase();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            OnPurchaseFailed(purchasableProduct, new BillingFailReason(e.ToString()));
        }
    }

    public override IProductPrice? GetProductPrice(IPurchasableProduct product)
    {
        var price = (product as ProductModel)?.GetProductInAppPrice();
        if (price != null) OnProductInformationReady(product, price);
        return price;
    }
}
