namespace Spindrift.Shop;

/// <summary>A way to pay. Its events reach every listener, for any product.</summary>
public interface IBillingProvider
{
    event Action<IPurchasableProduct?>? PurchaseCancelled, PurchaseComplete;

    event Action<IPurchasableProduct?, BillingFailReason?>? PurchaseFailed;

    event Action<IPurchasableProduct?>? PurchaseRefunded;

    /// <summary>Raised when restoring has ended, with whether it succeeded.</summary>
    event Action<bool>? TransactionsRestored;

    event Action<IPurchasableProduct, IProductPrice?>? ProductInformationReady;

    event Action? PurchasedNonConsumablesChanged, RestoreStarted;

    bool IsInitialized { get; }

    string InitializationResult { get; }

    PurchasingAvailability IsPurchasingAvailable { get; }

    /// <summary>Names of the permanent products that the player owns.</summary>
    IReadOnlyList<string> PurchasedNonConsumables { get; }

    bool IsRestoreInProgress { get; }

    void InitiatePurchase(IPurchasableProduct purchasableProduct);

    void RestoreTransactions();

    void Initialize();

    IProductPrice? GetProductPrice(IPurchasableProduct product);

    bool IsLockUIDuringPurchase();

    /// <summary>Whether a product is sold for money.</summary>
    bool ShouldHaveRealPrice(string productName);
}
