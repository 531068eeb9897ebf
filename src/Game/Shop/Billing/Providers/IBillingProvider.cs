namespace Spindrift.Shop;

/// <summary>One way of paying. Its events go to everybody who listens, whichever product they wait for.</summary>
public interface IBillingProvider
{
    event Action<IPurchasableProduct?>? PurchaseCancelled, PurchaseComplete;

    event Action<IPurchasableProduct?, BillingFailReason?>? PurchaseFailed;

    event Action<IPurchasableProduct?>? PurchaseRefunded;

    /// <summary>With whether it has worked.</summary>
    event Action<bool>? TransactionsRestored;

    event Action<IPurchasableProduct, IProductPrice?>? ProductInformationReady;

    event Action? PurchasedNonConsumablesChanged, RestoreStarted;

    bool IsInitialized { get; }

    string InitializationResult { get; }

    PurchasingAvailability IsPurchasingAvailable { get; }

    /// <summary>The names of what the player owns for good.</summary>
    IReadOnlyList<string> PurchasedNonConsumables { get; }

    bool IsRestoreInProgress { get; }

    void InitiatePurchase(IPurchasableProduct purchasableProduct);

    void RestoreTransactions();

    void Initialize();

    IProductPrice? GetProductPrice(IPurchasableProduct product);

    bool IsLockUIDuringPurchase();

    /// <summary>It is sold for money.</summary>
    bool ShouldHaveRealPrice(string productName);
}
