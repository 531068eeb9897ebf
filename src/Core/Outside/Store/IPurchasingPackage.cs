namespace Spindrift.Core;

/// <summary>Connects the game to a store that takes money.</summary>
public interface IPurchasingPackage
{
    /// <summary>The store's name as players know it, if it is not the platform's own store.</summary>
    string? Name => null;

    /// <summary>Must be called before every attempt to connect.</summary>
    Task InitializeServices(string environment);

    IStoreController CreateStoreController();
}

/// <summary>A store. It answers through its events, on the main thread and never within the call.</summary>
public interface IStoreController
{
    event Action? StoreConnected;

    event Action<string>? StoreDisconnected;

    event Action<IReadOnlyList<StoreProduct>>? ProductsFetched;

    event Action<string>? ProductsFetchFailed;

    /// <summary>Raised when an order is paid, and again whenever purchases are fetched, until it is confirmed.</summary>
    event Action<StoreOrder>? PurchasePending;

    /// <summary>Raised after <see cref="ConfirmPurchase"/>, with a <see cref="FailedOrder"/> when it did not work.</summary>
    event Action<StoreOrder>? PurchaseConfirmed;

    event Action<FailedOrder>? PurchaseFailed;

    /// <summary>Raised when the player will pay later, if at all.</summary>
    event Action<StoreOrder>? PurchaseDeferred;

    /// <summary>Raised with the confirmed orders that the store still knows, which are those of permanent products.</summary>
    event Action<IReadOnlyList<StoreOrder>>? PurchasesFetched;

    event Action<string>? PurchasesFetchFailed;

    /// <summary>The products fetched so far.</summary>
    IReadOnlyList<StoreProduct> Products { get; }

    Task Connect();

    void FetchProducts(IReadOnlyList<ProductDefinition> definitions);

    void FetchPurchases();

    StoreProduct? GetProductById(string id);

    void PurchaseProduct(StoreProduct product);

    /// <summary>Tells the store that the player has the goods and the order is finished.</summary>
    void ConfirmPurchase(StoreOrder order);

    void RestoreTransactions(Action<bool, string?> done);
}
