namespace Spindrift.Shop;

public interface IBillingManager
{
    event Action? InitSuccessful, InitFailed;

    PurchasingAvailability IsPurchasingAvailable { get; }

    void Init(BillingModulePlatforms billingModulePlatforms);

    void SubscribePurchasingEvents(IBillingObserver? observer);

    void UnsubscribePurchasingEvents(IBillingObserver? observer);

    void UnsubscribeFromProductInfoEvent(IBillingObserver? observer);

    /// <summary>The observer hears the outcome, and those of other products, until it unsubscribes.</summary>
    /// <param name="productType">One of <see cref="PriceTypes"/>.</param>
    void PurchseItem(Type productType, IPurchasableProduct? product, IBillingObserver? billingObsrver);

    /// <summary>The observer hears the price once, maybe within the call.</summary>
    void UpdateProductDetails(Type type, IPurchasableProduct? product, IBillingObserver? billingObsrver);

    /// <summary>The store's price as far as it is known.</summary>
    IProductPrice? GetProductPrice(IPurchasableProduct product);

    bool IsLockUIDuringPurchase();
}

public interface IBillingObserver
{
    /// <summary>Whoever waited for it hands it to <see cref="ProductGrant"/>. If nobody does, the provider grants it.</summary>
    void PurchaseComplete(IPurchasableProduct? productsInformation);

    void PurchaseCancelled(IPurchasableProduct? productsInformation);

    void PurchaseFailed(IPurchasableProduct? productsInformation, BillingFailReason? reason);

    void PurchasableItemInformationObtained(IPurchasableProduct productsInformation, IProductPrice? price);
}

/// <summary>The types by which a product is asked for one of its two prices.</summary>
public static class PriceTypes
{
    public static readonly Type Real = typeof(string), InGame = typeof(Dictionary<Type, int>);
}

public class BillingModuleException : Exception
{
    public BillingModuleException() { }

    public BillingModuleException(string message) : base(message) { }
}

/// <summary>A provider could not be made.</summary>
public sealed class BillingModuleProviderException(string message) : BillingModuleException(message);
