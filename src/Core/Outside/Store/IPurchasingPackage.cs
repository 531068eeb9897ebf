namespace Spindrift.Core;

/// <summary>The way to a store that takes money.</summary>
public interface IPurchasingPackage
{
    /// <summary>As the player knows it, where it is not the platform's own store.</summary>
    string? Name => null;

    /// <summary>Comes before every attempt to connect.</summary>
    Task InitializeServices(string environment);

    IStoreController CreateStoreController();
}

/// <summary>A store. It answers by its events, on the main thread and never within the call.</summary>
public interface IStoreController
{
    event Action? StoreConnected;

    event Action<string>? StoreDisconnected;

    event Action<IReadOnlyList<StoreProduct>>? ProductsFetched;

    event Action<string>? ProductsFetchFailed;

    /// <summary>An order is paid. It comes again whenever the purchases are fetched, until it is confirmed.</summary>
    event Action<StoreOrder>? PurchasePending;

    /// <summary>The answer to <see cref="ConfirmPurchase"/>: a <see cref="FailedOrder"/> when it did not work.</summary>
    event Action<StoreOrder>? PurchaseConfirmed;

    event Action<FailedOrder>? PurchaseFailed;

    /// <summary>The player will pay later, if at all.</summary>
    event Action<StoreOrder>? PurchaseDeferred;

    /// <summary>With the confirmed orders that the store still knows: those of what is bought for good.</summary>
    event Action<IReadOnlyList<StoreOrder>>? PurchasesFetched;

    event Action<string>? PurchasesFetchFailed;

    /// <summary>Those that were fetched.</summary>
    IReadOnlyList<StoreProduct> Products { get; }

    Task Connect();

    void FetchProducts(IReadOnlyList<ProductDefinition> definitions);

    void FetchPurchases();

    StoreProduct? GetProductById(string id);

    void PurchaseProduct(StoreProduct product);

    /// <summary>The goods are safe: the store may forget the order.</summary>
    void ConfirmPurchase(StoreOrder order);

    void RestoreTransactions(Action<bool, string?> done);
}
