/*
 * Connects to the store, reads prices and earlier purchases, and keeps the connection alive.
 * Initialize waits for the player's data, creates the controller once and tries to connect. From
 * there the store's events drive the steps: connected, products fetched, prices filled, purchases
 * fetched. Only the last step sets initialized. A disconnection or a failed fetch schedules a new
 * attempt, which runs through the same chain again. The controller is shared with the code that
 * handles orders, and so is _granting, which counts paid orders as owned before their grant ends.
 */
using System.Globalization;

namespace Spindrift.Shop;

/// <summary>Sells through a store. This file connects and reads the prices; the other one handles orders.</summary>
public sealed partial class PlinthBillingProvider : BaseBillingProvider
{
    public const int MAX_INIT_ATTEMPTS = 100;

    /// <summary>
    /// Used after a failed attempt and before a reconnection. With 100 attempts, giving up takes at
    /// least 500 seconds.
    /// </summary>
    const float RetrySeconds = 5;

    readonly IPurchasingPackage _package = Resolver.Need<IPurchasingPackage>();
    IStoreController? storeController;
    string initializationResult = "";
    /// <summary>
    /// initializationInProgress lasts from WaitForGEM until the purchases are fetched. Once set,
    /// initialized stays set, even through a disconnection.
    /// </summary>
    bool initialized, initializationInProgress, reconnectScheduled;

    public override bool IsInitialized => initialized;

    public override string InitializationResult => initializationResult;

    /// <summary>
    /// Reading this has a side effect: allowed products whose price is missing or has no currency
    /// are filled in from the store, which also raises ProductInformationReady.
    /// </summary>
    public override PurchasingAvailability IsPurchasingAvailable
    {
        get
        {
            if (Products.Models is null) return new("geModelManager is null");
            foreach (var name in allowsProducts)
                if (Products.Named(name) is { Price: null or { currency: "" } } model) FillPriceModel(model);
            return PurchasingAvailability.available;
        }
    }

    static SceneType ActiveSceneType => Resolver.Find<SceneLoaderManager>()?.ActiveSceneType ?? SceneType.Unknown;

    static bool IsLoading => ActiveSceneType is SceneType.Preloader or SceneType.Downloading;

    public override void Initialize()
    {
        Say("Initialize");
        // A call during a running initialization waits for it to end and then starts another, so
        // two never overlap.
        Run(initializationInProgress ? WaitAndReInitialize() : WaitForGEM());
    }

    public override IProductPrice GetProductPrice(IPurchasableProduct product)
    {
        // Without a controller, or for a product that the store does not know, the result is a
        // price marked Empty rather than null. Listeners are told in that case too.
        var price = storeController?.GetProductById(product.ProductName)?.Metadata is { } sold
            ? new BaseProductPrice
            {
                Value = sold.PriceText, CurrencyName = sold.IsoCurrencyCode, NumericValue = Invariant(sold.Price),
                Empty = sold.PriceText == "",
            }
            : new BaseProductPrice { Value = "", CurrencyName = "", Empty = true };
        OnProductInformationReady(product, price);
        return price;
    }

    public override void RestoreTransactions()
    {
        if (IsRestoreInProgress || storeController is not { } store) return;
        BeginRestore();
        store.RestoreTransactions((success, error) =>
        {
            Say($"RestoreTransactions result={success} error={error}");
            // Fetching again leads to HandlePurchasesFetched, which grants what is owned but not
            // recorded. EndRestore follows without waiting for that answer.
            if (success) store.FetchPurchases();
            BillingManager.Events.Send(BillingManager.Events.PurchasesRestored.name, new GameEventsArgs(this));
            EndRestore(success);
        });
    }

    static string Invariant(decimal amount) => amount.ToString(CultureInfo.InvariantCulture);

    IEnumerator WaitAndReInitialize()
    {
        while (initializationInProgress) yield return null;
        Initialize();
    }

    /// <summary>Connects once the player's data is loaded and the loading screen has ended.</summary>
    IEnumerator WaitForGEM()
    {
        initializationInProgress = true;
        while (!HasPlayer || IsLoading) yield return null;
        SeedNonConsumablesFromPrefs();
        // Created and subscribed only once. Attaching the handlers again on a later initialization
        // would make every store event run them twice.
        storeController ??= Listening(_package.CreateStoreController());
        yield return AttemptConnect();
    }

    /// <summary>
    /// Attaches the handlers before the first Connect, so that events raised while connecting are
    /// not missed.
    /// </summary>
    IStoreController Listening(IStoreController store)
    {
        store.StoreConnected += HandleStoreConnected;
        store.StoreDisconnected += HandleStoreDisconnected;
        store.ProductsFetched += HandleProductsFetched;
        store.ProductsFetchFailed += reason => ScheduleReconnect("HandleProductsFetchFailed", reason);
        store.PurchasePending += HandlePurchasePending;
        store.PurchaseConfirmed += HandlePurchaseConfirmed;
        store.PurchaseFailed += HandlePurchaseFailed;
        store.PurchaseDeferred += HandlePurchaseDeferred;
        store.PurchasesFetched += HandlePurchasesFetched;
        store.PurchasesFetchFailed += message => ScheduleReconnect("HandlePurchasesFetchFailed", message);
        return store;
    }

    IEnumerator AttemptConnect()
    {
        for (var attempt = 1; attempt <= MAX_INIT_ATTEMPTS; attempt++)
        {
            // Repeated in every attempt, since the controller needs the services to be ready.
            // Tasks are polled once per frame because a coroutine cannot await them.
            var services = _package.InitializeServices(CustomBuildSettings.Instance.DebugModelSettings.ToString());
            while (!services.IsCompleted) yield return null;
            Say("AttemptConnect");
            var connecting = Connect();
            while (!connecting.IsCompleted) yield return null;
            if (connecting.IsCompletedSuccessfully) yield break;
            // Earlier faults are expected and retried quietly; only the last attempt logs its
            // exception.
            if (connecting.Exception is { } fault && attempt == MAX_INIT_ATTEMPTS) Log.Exception(fault);
            yield return Wait.RealSeconds(RetrySeconds);
        }
        Say("Failed to initialize due to nullref");
    }

    /// <summary>
    /// Turns an exception thrown by the call itself into a failed task. AttemptConnect then sees
    /// one kind of failure and retries, where the exception would have ended its coroutine.
    /// </summary>
    Task Connect()
    {
        try
        {
            return storeController!.Connect();
        }
        catch (NullReferenceException e)
        {
            return Task.FromException(e);       // the store was used before its services were ready
        }
    }

    void HandleStoreConnected()
    {
        Say("HandleStoreConnected");
        if (BuildProductDefinitions() is [_, ..] definitions) storeController!.FetchProducts(definitions);
    }

    /// <summary>
    /// Only products sold for money are requested. The name is the id used for later lookups, and
    /// an entry in productOverrides replaces just the second argument; without one, the name is
    /// used twice.
    /// </summary>
    List<ProductDefinition> BuildProductDefinitions() =>
    [
        .. from model in Products.All
           let name = model.ProductName
           where ShouldHaveRealPrice(name)
           select new ProductDefinition(name, productOverrides.GetValueOrDefault(name, name), TypeOf(name)),
    ];

    void HandleProductsFetched(IReadOnlyList<StoreProduct> products)
    {
        Say("HandleProductsFetched");
        // Prices are filled before purchases are requested, so they are in place by the time
        // initialized becomes true.
        foreach (var model in Products.All) FillPriceModel(model);
        storeController!.FetchPurchases();
    }

    void FillPriceModel(ProductModel model)
    {
        var price = GetProductPrice(model);
        model.RealPrice = model.IsPricedInMoney();      // stays set if the store has no price for it
        // An existing price model is updated in place, so whoever holds it sees the new values. A
        // product without one gets a new model first.
        var kept = model.Price ??= new ProductPriceModel(-1, "AutocreatedPrice_" + model.Name);
        (kept.currency, kept.price, kept.Empty) = (price.CurrencyName ?? "", price.NumericValue ?? "", price.Empty);
    }

    void HandlePurchasesFetched(IReadOnlyList<StoreOrder> confirmed)
    {
        Say("HandlePurchasesFetched");
        // Consumables among the confirmed orders are left out, since they were used up and must
        // not be granted again. Orders without a product are dropped as well.
        List<StoreProduct> owned =
        [
            .. confirmed.Select(static order => order.Product).OfType<StoreProduct>()
                .Where(product => nonConsumableProducts.Contains(product.Definition.Id)),
        ];
        // Grants permanent products that the store knows and the player's data does not, for
        // instance after a reinstall. They are not in _granting, so OnGrantEnded has nothing to
        // confirm for them.
        foreach (var product in owned)
            if (!ProductGrant.Bought(product.Definition.Id)) OnPurchaseComplete(ProductToPurchasableProduct(product));
        FillPurchasedNonConsumables(owned);
        (initializationResult, initializationInProgress, initialized) = ("Success", false, true);
        OnPricesChanged();      // last: this makes buttons with a price usable
    }

    void FillPurchasedNonConsumables(List<StoreProduct> confirmed)
    {
        Say("FillPurchasedNonConsumables");
        // A name counts as owned from any of three sources: the player's record, the store's
        // confirmed orders, or a paid order still being granted. The third covers a product whose
        // grant is waiting for a scene.
        purchasedNonConsumables =
        [
            .. nonConsumableProducts.Where(name => ProductGrant.Bought(name) || confirmed.Exists(product => product.Definition.Id == name)
                || _granting.Keys.Any(paid => paid.ProductName == name)),
        ];
        foreach (var name in purchasedNonConsumables) Say($"FillPurchasedNonConsumables {name} purchased");
        OnPurchasedNonConsumablesChanged();
    }

    void HandleStoreDisconnected(string message)
    {
        ScheduleReconnect("HandleStoreDisconnected", message);
        // The answer to a running purchase may not come any more, so the player is released
        // instead of being left waiting.
        if (IsPurchaseInProgress) LetGo("purchases_interrupted");
    }

    void ScheduleReconnect(string what, string reason)
    {
        Say($"{what} {reason}", LogLevel.Error);
        initializationResult = "Error: " + reason;
        // Failures close together share one reconnection: a disconnection at 0 seconds and a
        // failed fetch at 2 seconds give one attempt at 5 seconds. The result text still takes the
        // latest reason.
        if (!reconnectScheduled) Run(WaitForPlinthPurchasing());
    }

    IEnumerator WaitForPlinthPurchasing()
    {
        reconnectScheduled = true;
        yield return Wait.RealSeconds(RetrySeconds);
        // Cleared before the attempt, so that a failure during it can schedule the next one.
        reconnectScheduled = false;
        yield return AttemptConnect();
    }
}
