namespace Spindrift.Shop;

/// <summary>Base of all billing providers: product lists, events, and the granting of purchases that nothing else has granted.</summary>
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

    /// <summary>The product that the player is buying now. The store may report other orders meanwhile.</summary>
    protected IPurchasableProduct? Asked { get; private set; }

    protected static bool HasPlayer => Resolver.Find<AbstractGEManager>() is { HasLoaded: true };

    public virtual void InitiatePurchase(IPurchasableProduct purchasableProduct) => Asked = purchasableProduct;

    /// <summary>Restores purchases. A provider without orders has none and reports success.</summary>
    public virtual void RestoreTransactions() => OnTransactionsRestored(true);

    public virtual void Initialize() { }

    public virtual IProductPrice? GetProductPrice(IPurchasableProduct product) => null;

    public virtual bool IsLockUIDuringPurchase() => true;

    public bool ShouldHaveRealPrice(string productName) =>
        allowsProducts.Contains(productName) || nonConsumableProducts.Contains(productName);

    public void UpdateAllowedProducts(HashSet<string> products, HashSet<string> nonConsumables) =>
        (allowsProducts, nonConsumableProducts) = (products, nonConsumables);

    public void UpdateProductOverrides(Dictionary<string, string> overrides) => productOverrides = overrides;

    /// <summary>Adds permanent products that are marked as bought in the player's data, whatever the store reports.</summary>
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

    /// <summary>Runs a routine that survives scene changes.</summary>
    protected static void Run(IEnumerator routine) => CoroutineRunner.ImmortalInstance?.Run(routine);

    /// <summary>An error may be about money that was paid, so the player's log file shows it too.</summary>
    protected void Say(string text, LogLevel level = LogLevel.Log)
    {
        if (level == LogLevel.Error) Log.Error($"{GetType().Name}::{text}");
        else DebugConsole.Log($"{GetType().Name}::{text}", level);
    }

    /// <summary>Creates the purchase of a listed product that was paid for with money.</summary>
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

    /// <summary>
    /// Reports the purchase and grants it unless a listener did. Having listeners proves nothing, since they may wait for other products.
    /// </summary>
    protected virtual void OnPurchaseComplete(PurchasableProduct product)
    {
        DebugConsole.Log("BaseBillingProvider::OnPurchaseComplete " + product.ProductName);
        End(product);
        if (product.IsNonConsumable) MarkNonConsumableOwned(product.ProductName);
        Events.Tell<IPurchasableProduct?>(PurchaseComplete, product);
        if (product.IsGranted) OnGrantEnded(product);
        else Run(ApplyPurchasedProduct(product));
    }

    /// <summary>Grants a product in the routine's first step, or later if it does not know yet what it gives.</summary>
    protected virtual IEnumerator ApplyPurchasedProduct(PurchasableProduct product)
    {
        DebugConsole.Log("BaseBillingProvider::ApplyPurchasedProduct " + product.ProductName);
        // Waits for the product controller, since listeners for late orders are added in the same frame.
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

    /// <summary>Called once for each completed purchase, whether or not it was granted.</summary>
    protected virtual void OnGrantEnded(PurchasableProduct product) { }

    /// <param name="product">The cancelled product; null for the one being bought, so that its buyer is told.</param>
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
