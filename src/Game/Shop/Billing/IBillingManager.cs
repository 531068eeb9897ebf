namespace Spindrift.Shop;

public interface IBillingManager
{
    event Action? InitSuccessful, InitFailed;

    PurchasingAvailability IsPurchasingAvailable { get; }

    void Init(BillingModulePlatforms billingModulePlatforms);

    void SubscribePurchasingEvents(IBillingObserver? observer);

    void UnsubscribePurchasingEvents(IBillingObserver? observer);

    void UnsubscribeFromProductInfoEvent(IBillingObserver? observer);

    /// <summary>Buys a product. The observer is told the outcome, and those of other products, until it unsubscribes.</summary>
    /// <param name="productType">One of <see cref="PriceTypes"/>.</param>
    void PurchseItem(Type productType, IPurchasableProduct? product, IBillingObserver? billingObsrver);

    /// <summary>Requests a product's price. The observer is told once, possibly before this returns.</summary>
    void UpdateProductDetails(Type type, IPurchasableProduct? product, IBillingObserver? billingObsrver);

    /// <summary>The store's price; null or empty while it is unknown.</summary>
    IProductPrice? GetProductPrice(IPurchasableProduct product);

    bool IsLockUIDuringPurchase();
}

public interface IBillingObserver
{
    /// <summary>
    /// Called after a purchase. An observer that waited for it passes it to <see cref="ProductGrant"/>; if none does, the provider grants
    /// it.
    /// </summary>
    void PurchaseComplete(IPurchasableProduct? productsInformation);

    void PurchaseCancelled(IPurchasableProduct? productsInformation);

    void PurchaseFailed(IPurchasableProduct? productsInformation, BillingFailReason? reason);

    void PurchasableItemInformationObtained(IPurchasableProduct productsInformation, IProductPrice? price);
}

/// <summary>Types that select which of a product's two prices is meant.</summary>
public static class PriceTypes
{
    public static readonly Type Real = typeof(string), InGame = typeof(Dictionary<Type, int>);
}

public class BillingModuleException : Exception
{
    public BillingModuleException() { }

    public BillingModuleException(string message) : base(message) { }
}

public sealed class BillingModuleProviderException(string message) : BillingModuleException(message);
