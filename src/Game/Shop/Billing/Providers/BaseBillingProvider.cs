namespace Spindrift.Shop;

/// <summary>What all ways of paying share: the lists, the events, and granting what nobody has waited for.</summary>
public abstract class BaseBillingProvider : IBillingProvider
{
    protected HashSet<string> allowsProducts =
    [
        "gold_pack_1", "gold_pack_2", "gold_pack_3", "gold_pack_4", "gold_pack_5", "gold_pack_6",
        "kit_pack_1", "kit_pack_2", "kit_pack_3", "kit_pack_4", "kit_pack_5", "kit_pack_6",
    ];

    protected HashSet<string> nonConsumableProducts = [];
    protected Dictionary<string, string> productOverrides = [];
    protected List<string> purchasedNonConsumables = [];

    public event Action<IPurchasableProduct?>? PurchaseCancelled, PurchaseComplete, PurchaseRefunded;

    public event Action<IPurchasableProduct?, BillingFailReason?>? PurchaseFailed;

    public event Action<bool>? TransactionsRestored;

    public event Action<IPurchasableProduct, IProductPrice?>? ProductInformationReady;

    public event Action? PurchasedNonConsumablesChanged, RestoreStarted, PricesChanged;

    public bool IsPurchaseInProgress => Asked != null;

    public bool IsRestoreInProgress { get; private set; }

    public virtual bool IsInitialized => true;

    public virtual string InitializationResult => "";

    public abstract PurchasingAvailability IsPurchasingAvailable { get; }

    public IReadOnlyList<string> PurchasedNonConsumables => purchasedNonConsumables;

    /// <summary>What the player is buying now. The store may tell of other orders meanwhile.</summary>
    protected IPurchasableProduct? Asked { get; private set; }

    protected static bool HasPlayer => Resolver.Find<AbstractGEManager>() is { HasLoaded: true };

    public virtual void InitiatePurchase(IPurchasableProduct purchasableProduct) => Asked = purchasableProduct;

    /// <summary>A provider that keeps no orders has nothing to restore, and says so.</summary>
    public virtual void RestoreTransactions() => OnTransactionsRestored(true);

    public virtual void Initialize() { }

    public virtual IProductPrice? GetProductPrice(IPurchasableProduct product) => null;

    public virtual bool IsLockUIDuringPurchase() => true;

    public bool ShouldHaveRealPrice(string productName) =>
        allowsProducts.Contains(productName) || nonConsumableProducts.Contains(productName);

    public void UpdateAllowedProducts(HashSet<string> products, HashSet<string> nonConsumables) =>
        (allowsProducts, nonConsumableProducts) = (products, nonConsumables);

    public void UpdateProductOverrides(Dictionary<string, string> overrides) => productOverrides = overrides;

    /// <summary>What the player's data calls bought is owned, whatever the store says and whenever it does.</summary>
    public void SeedNonConsumablesFromPrefs()
    {
        var known = purchasedNonConsumables.Count;
        foreach (var name in nonConsumableProducts)
        {
            if (purchasedNonConsumables.Contains(name) || !ProductGrant.Bought(name)) continue;
            Say($"SeedNonConsumablesFromPrefs {name}");
            purchasedNonConsumables.Add(name);
        }
        if (purchasedNonConsumables.Count > known) OnPurchasedNonConsumablesChanged();
    }

    /// <summary>It goes on whatever scene is shown.</summary>
    protected static void Run(IEnumerator routine) => CoroutineRunner.ImmortalInstance?.Run(routine);

    /// <summary>An error may be about money that was paid, so the player's log file shows it too.</summary>
    protected void Say(string text, LogLevel level = LogLevel.Log)
    {
        if (level == LogLevel.Error) Log.Error($"{GetType().Name}::{text}");
        else DebugConsole.Log($"{GetType().Name}::{text}", level);
    }

    /// <summary>A product of the lists, paid with money.</summary>
    protected PurchasableProduct Paid(IPurchasableProduct product, string? orderId) => new(product)
    {
        RealPrice = true, PurchaseResponseData = orderId, PriceInLocalCurrency = product.PriceInLocalCurrency,
        PurchaseType = (int)TypeOf(product.ProductName),
    };

    protected StoreProductType TypeOf(string productName) =>
        nonConsumableProducts.Contains(productName) ? StoreProductType.NonConsumable : StoreProductType.Consumable;

    protected void BeginRestore()
    {
        IsRestoreInProgress = true;
        Events.Tell(RestoreStarted);
    }

    protected void EndRestore(bool success)
    {
        IsRestoreInProgress = false;
        OnTransactionsRestored(success);
    }

    protected virtual void OnProductInformationReady(IPurchasableProduct product, IProductPrice? price) =>
        Events.Tell(ProductInformationReady, product, price);

    /// <summary>That somebody listens does not mean that they wait for this product: what counts is whether it was granted.</summary>
    protected virtual void OnPurchaseComplete(PurchasableProduct product)
    {
        DebugConsole.Log("BaseBillingProvider::OnPurchaseComplete " + product.ProductName);
        End(product);
        if (product.IsNonConsumable) MarkNonConsumableOwned(product.ProductName);
        Events.Tell<IPurchasableProduct?>(PurchaseComplete, product);
        if (product.IsGranted) OnGrantEnded(product);
        else Run(ApplyPurchasedProduct(product));
    }

    /// <summary>Within its first step, unless the product cannot tell yet what it gives.</summary>
    protected virtual IEnumerator ApplyPurchasedProduct(PurchasableProduct product)
    {
        DebugConsole.Log("BaseBillingProvider::ApplyPurchasedProduct " + product.ProductName);
        // The shop opens in one frame with those who listen for late orders.
        while (!HasPlayer || Resolver.Find<IProductController>() is null || product.Model is { ApplicableModificationsAvailable: false })
            yield return null;
        try
        {
            var model = product.Model ?? throw new InvalidOperationException("The economy has no such product");
            ProductGrant.ApplyLate(model, product);
        }
        catch (Exception e)
        {
            Log.Error($"{product.ProductName} is paid but was not granted: {e.Message}");
        }
        OnGrantEnded(product);
    }

    /// <summary>Once for each completed purchase, granted or not.</summary>
    protected virtual void OnGrantEnded(PurchasableProduct product) { }

    /// <param name="product">Null stands for the one that was asked for, whose buyer must hear of it.</param>
    protected virtual void OnPurchaseCancelled(IPurchasableProduct? product) => Events.Tell(PurchaseCancelled, End(product));

    /// <inheritdoc cref="OnPurchaseCancelled"/>
    protected virtual void OnPurchaseFailed(IPurchasableProduct? product, BillingFailReason reason) =>
        Events.Tell<IPurchasableProduct?, BillingFailReason?>(PurchaseFailed, End(product), reason);

    protected void Fail(IPurchasableProduct? product, string message) =>
        OnPurchaseFailed(product, new BillingFailReason(BillingFailReason.Type.ProviderError, message));

    protected virtual void OnPurchaseRefunded(IPurchasableProduct? product) => Events.Tell(PurchaseRefunded, product);

    protected virtual void OnTransactionsRestored(bool restore) => Events.Tell(TransactionsRestored, restore);

    protected void OnPricesChanged() => Events.Tell(PricesChanged);

    protected void OnPurchasedNonConsumablesChanged()
    {
        BillingManager.Events.Send(BillingManager.Events.NonConsumablesChanged.name);
        Events.Tell(PurchasedNonConsumablesChanged);
    }

    void MarkNonConsumableOwned(string productName)
    {
        if (purchasedNonConsumables.Contains(productName)) return;
        purchasedNonConsumables.Add(productName);
        OnPurchasedNonConsumablesChanged();
    }

    IPurchasableProduct? End(IPurchasableProduct? product)
    {
        product ??= Asked;
        if (product?.ProductName == Asked?.ProductName) Asked = null;
        return product;
    }
}
