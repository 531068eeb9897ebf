/*
 * Sells a product for in-game resources by running one ModificatorPricePurchase to its end inside
 * InitiatePurchase. Both of its events are wired before DoPurchase, since one of them is raised
 * before that call returns.
 */
namespace Spindrift.Shop;

/// <summary>Sells for in-game currencies. The price is taken and the goods are given before the call returns.</summary>
public sealed class LocalCurrencyBillingProvider : BaseBillingProvider
{
    public override PurchasingAvailability IsPurchasingAvailable => PurchasingAvailability.available;

    public override void InitiatePurchase(IPurchasableProduct purchasableProduct)
    {
        var purchase = new ModificatorPricePurchase(purchasableProduct);
        purchase.PurchaseComplete += (_, _, _) => OnPurchaseComplete(new PurchasableProduct(purchasableProduct));
        purchase.PurchaseFailed += (_, _, _) => Fail(purchasableProduct, "");
        // An exception thrown during the payment is logged and reported as a failed purchase, so
        // it does not reach the caller.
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
        // Only a ProductModel can have such a price. For another product the result is null and no
        // event is raised.
        var price = (product as ProductModel)?.GetProductInAppPrice();
        if (price != null) OnProductInformationReady(product, price);
        return price;
    }
}
