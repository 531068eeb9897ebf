/*
 * Routes each purchase to one of two providers: the store's, or the one for in-game currencies.
 * Init creates both; until it has finished, purchases are refused and price requests are dropped.
 * PurchseItem checks the request, subscribes the observer to the chosen provider and starts the
 * purchase, whose outcome then arrives through the provider's events. Price requests take another
 * path: observers wait in _awaitingProductObservers until a provider raises
 * ProductInformationReady.
 */
namespace Spindrift.Shop;

/// <summary>
/// Access to buying for the whole game. Products in the store's lists are sold by the store, all others for in-game currencies.
/// </summary>
public sealed partial class BillingManager : Component, IBillingManager, IPurchasingGate
{
    /// <summary>
    /// An entry lives from the first price request for a product until its answer. While it exists,
    /// the provider has already been asked and further observers only join the list.
    /// </summary>
    readonly Dictionary<IPurchasableProduct, List<IBillingObserver>> _awaitingProductObservers = [];
    BaseBillingProvider? _activeBillingProvider;
    LocalCurrencyBillingProvider? inappBillingProvider;
    /// <summary>
    /// Set near the end of Init, so true means that both providers exist. Providers and
    /// SelectProvider rely on this when they suppress null.
    /// </summary>
    bool _isInitSuccessful;

    public event Action? InitSuccessful;

    /// <summary>Never raised, since <see cref="Init"/> throws on failure.</summary>
    public event Action? InitFailed { add { } remove { } }

    /// <summary>Raised when the store has reported its prices, for the first time or again.</summary>
    public event Action? PricesChanged;

    /// <summary>The store's provider; null before <see cref="Init"/>.</summary>
    public static IBillingProvider? ActiveBillingProvider => Resolver.Find<BillingManager>()?._activeBillingProvider;

    public string CurrentStoreName => Resolver.Find<IPurchasingPackage>()?.Name ?? "Google Play";

    public bool IsInitializeProvider => _activeBillingProvider is { IsInitialized: true };

    public string ProviderInitializationResult => _activeBillingProvider?.InitializationResult ?? "";

    /// <summary>
    /// The first condition that is not met gives the reason; the provider's own answer counts only
    /// when all of them hold.
    /// </summary>
    public PurchasingAvailability IsPurchasingAvailable =>
        !_isInitSuccessful ? new("not inited")
        : _activeBillingProvider is null ? new("_activeBillingProvider is null")
        : !_activeBillingProvider.IsInitialized ? new("_activeBillingProvider is not inited")
        : _activeBillingProvider.IsPurchasingAvailable;

    IBillingProvider[] Providers => _isInitSuccessful ? [inappBillingProvider!, _activeBillingProvider!] : [];

    public void Init(BillingModulePlatforms billingModulePlatforms)
    {
        // The factory returns null for a platform where nothing is sold, which counts as a failure
        // here.
        _activeBillingProvider = new BillingProvidersFactory().CreateBillingProvider(billingModulePlatforms)
            ?? throw new BillingModuleException();
        inappBillingProvider = new LocalCurrencyBillingProvider();
        inappBillingProvider.Initialize();
        UserProfileController.Instance?.AddUserDataController(new UserProfileSuccessPurchaseController());
        // The handlers are attached before the store's provider is initialized, so that nothing it
        // reports meanwhile is lost. The lambda reads PricesChanged when it runs, so listeners
        // added later are told too.
        _activeBillingProvider.PricesChanged += () => Engine.Events.Tell(PricesChanged);
        _activeBillingProvider.ProductInformationReady += OnProductInformationUpdated;
        inappBillingProvider.ProductInformationReady += OnProductInformationUpdated;
        _activeBillingProvider.Initialize();
        // Set before InitSuccessful is raised, so that a listener can buy or ask for prices at
        // once.
        _isInitSuccessful = true;
        Engine.Events.Tell(InitSuccessful);
    }

    /// <summary>
    /// False for a null name, and for every name before Init.
    /// </summary>
    public bool ShouldHaveRealPrice(string? productName) =>
        productName != null && _activeBillingProvider?.ShouldHaveRealPrice(productName) == true;

    /// <summary>
    /// Without a provider the answer is true, so the interface is locked by default.
    /// </summary>
    public bool IsLockUIDuringPurchase() => _activeBillingProvider?.IsLockUIDuringPurchase() ?? true;

    public IProductPrice? GetProductPrice(IPurchasableProduct product) => _activeBillingProvider?.GetProductPrice(product);

    /// <summary>The price as formatted by the store; null until <see cref="PricesChanged"/> is raised.</summary>
    public string? PriceTextOf(IPurchasableProduct product) =>
        GetProductPrice(product) is { Empty: false, Value: string { Length: > 0 } text } ? text : null;

    /// <summary>
    /// The provider is chosen by the product's name; productType only helps to detect a product
    /// that would be free by mistake. For example, a product in no store list and without in-game
    /// price is refused when PriceTypes.Real is requested. A refused observer is told through
    /// PurchaseFailed and is not subscribed.
    /// </summary>
    public void PurchseItem(Type productType, IPurchasableProduct? product, IBillingObserver? billingObsrver)
    {
        if (billingObsrver is null)
        {
            DebugConsole.Log("billingObsrver == null!", LogLevel.Warning);
            return;
        }
        if (product is null) Refuse("product == null!", "No product");
        else if (!_isInitSuccessful) Refuse("!_isInitSuccessful!", "Not initialized");
        else if (WouldBeFreeByMistake(productType, product)) Refuse($"{product.ProductName} is in no list of the store", "Not for sale");
        else Begin(product);

        void Refuse(string logged, string reason)
        {
            DebugConsole.Log(logged);
            billingObsrver.PurchaseFailed(product, new BillingFailReason(reason));
        }

        void Begin(IPurchasableProduct wanted)
        {
            try
            {
                var provider = SelectProvider(wanted);
                // Subscribes first, since the provider may report the outcome before
                // InitiatePurchase returns. The observer stays subscribed after the purchase,
                // until UnsubscribePurchasingEvents is called.
                Subscribe(provider, billingObsrver);
                provider.InitiatePurchase(wanted);
            }
            catch (Exception e)
            {
                Log.Warning("Purchase Failed: " + e);
                billingObsrver.PurchaseFailed(wanted, new BillingFailReason(e.ToString()));
            }
        }
    }

    /// <summary>
    /// Has no effect before Init, when Providers is empty, so an observer that comes too early has
    /// to subscribe again.
    /// </summary>
    public void SubscribePurchasingEvents(IBillingObserver? observer)
    {
        if (observer is null) return;
        foreach (var provider in Providers) Subscribe(provider, observer);
    }

    public void UnsubscribePurchasingEvents(IBillingObserver? observer)
    {
        if (observer is null) return;
        foreach (var provider in Providers) Unsubscribe(provider, observer);
    }

    public void UpdateProductDetails(Type type, IPurchasableProduct? product, IBillingObserver? billingObsrver)
    {
        if (billingObsrver is null || product is null || !_isInitSuccessful) return;
        // The entry is added before the provider is asked, because the answer may come during that
        // call. It comes through ProductInformationReady, so the returned price is ignored. If two
        // observers ask before the answer, the provider is asked once and both are told.
        if (_awaitingProductObservers.TryAdd(product, [billingObsrver])) SelectProvider(product).GetProductPrice(product);
        else _awaitingProductObservers[product].Add(billingObsrver);
    }

    public void UnsubscribeFromProductInfoEvent(IBillingObserver? observer)
    {
        if (observer is null) return;
        foreach (var provider in Providers) provider.ProductInformationReady -= observer.PurchasableItemInformationObtained;
        // An entry stays even if its list becomes empty, since the provider was asked and its
        // answer will remove it.
        foreach (var waiting in _awaitingProductObservers.Values) waiting.Remove(observer);
    }

    /// <summary>Reads what the player owns from their data, before any feature asks and long before the store answers.</summary>
    internal void ReadOwnedProducts() => _activeBillingProvider?.SeedNonConsumablesFromPrefs();

    /// <summary>Subscribes an observer only once, however often it asks. Otherwise it would report a purchase twice.</summary>
    static void Subscribe(IBillingProvider provider, IBillingObserver observer)
    {
        Unsubscribe(provider, observer);
        provider.PurchaseComplete += observer.PurchaseComplete;
        provider.PurchaseFailed += observer.PurchaseFailed;
        provider.PurchaseCancelled += observer.PurchaseCancelled;
    }

    /// <summary>
    /// Delegates for the same method of the same observer compare equal, so this finds handlers
    /// added by an earlier call. Removing one that was not added does nothing.
    /// </summary>
    static void Unsubscribe(IBillingProvider provider, IBillingObserver observer)
    {
        provider.PurchaseComplete -= observer.PurchaseComplete;
        provider.PurchaseFailed -= observer.PurchaseFailed;
        provider.PurchaseCancelled -= observer.PurchaseCancelled;
    }

    IBillingProvider SelectProvider(IPurchasableProduct product) =>
        ShouldHaveRealPrice(product.ProductName) ? _activeBillingProvider! : inappBillingProvider!;

    /// <summary>
    /// Whether a product is missing from the store's lists, perhaps by a broken document, and would cost nothing in the game.
    /// </summary>
    bool WouldBeFreeByMistake(Type productType, IPurchasableProduct product) =>
        !ShouldHaveRealPrice(product.ProductName)
        && product is ProductModel { inGameCurrencyModifications: [] } model
        && (productType == PriceTypes.Real || model.IsPricedInMoney());

    void OnProductInformationUpdated(IPurchasableProduct product, IProductPrice? price)
    {
        // The entry is removed before the observers are told. One that asks for the price again
        // from its callback thus starts a new request instead of changing the list being walked.
        // Answers that nobody waits for are ignored.
        if (!_awaitingProductObservers.Remove(product, out var observers)) return;
        foreach (var observer in observers) observer.PurchasableItemInformationObtained(product, price);
    }
}
