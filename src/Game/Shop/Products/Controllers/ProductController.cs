/*
 * Runs a purchase from attempt to outcome, while subclasses supply the payment in PurchaseProduct
 * and report back through OnPurchaseComplete, OnPurchaseCancelled or OnPurchaseFailed.
 * TryPurchseProduct checks availability, marks the purchase as running and then starts the
 * payment. Each outcome first clears that mark and unlocks the screen, then sends a game event,
 * tells the listeners and runs the configured actions. An abort reports failure early but leaves
 * the way open for a late completion to give the goods.
 */
namespace Spindrift.Shop;

/// <summary>Handles one purchase at a time: locks the screen, takes the payment, gives the goods and reports the outcome.</summary>
public abstract class ProductController : BaseProductController
{
    /// <summary>Whether it can sell more than once.</summary>
    public bool availableMultiplePurchase;

    public List<Action> OnPurchaseBeginActions = [], OnPurchaseCompleteActions = [], OnPurchaseFailedActions = [],
        OnPurchaseCanceledActions = [];

    bool isPurchasing, isPurchasingCompleted;

    /// <summary>Where the product is sold, for game events: one of <see cref="PurchasePlacements"/>.</summary>
    public string? Placement { get; set; }

    public override bool IsPurchasing => isPurchasing;

    public override bool IsPurchasingCompleted => isPurchasingCompleted;

    /// <summary>Whether the purchase was reported as failed. If it is paid after all, the goods are still given.</summary>
    protected bool isAborted { get; private set; }

    protected virtual bool IsRealPrice => false;

    static IUILocker? Locker => Resolver.Find<IUILocker>();

    static IResourceHints? Reports => Resolver.Find<IResourceHints>();

    string ProductName => Product?.Name ?? defaultProductName;

    /// <summary>
    /// The action lists are shared, not copied, so an action added later to either controller's
    /// list runs for both.
    /// </summary>
    public override void InitInspector(BaseProductController srcProductController)
    {
        base.InitInspector(srcProductController);
        if (srcProductController is not ProductController source) return;
        availableMultiplePurchase = source.availableMultiplePurchase;
        (OnPurchaseBeginActions, OnPurchaseCompleteActions) = (source.OnPurchaseBeginActions, source.OnPurchaseCompleteActions);
        (OnPurchaseFailedActions, OnPurchaseCanceledActions) = (source.OnPurchaseFailedActions, source.OnPurchaseCanceledActions);
    }

    /// <summary>
    /// The completed mark is never reset, not even by a new product, so without
    /// availableMultiplePurchase this stays false after the first success.
    /// </summary>
    public override bool IsPurchaseAvailable() => !isPurchasing && (availableMultiplePurchase || !isPurchasingCompleted) && Product != null;

    public override void TryPurchseProduct()
    {
        // Sent before the check, so attempts that cannot begin are counted too.
        BillingManager.Events.Send(PurchaseEvents.TryPurchaseEvent.name, GetTryPurchaseEventArgs());
        if (!IsPurchaseAvailable()) return;
        isAborted = false;
        // Must come before the payment, which may report its outcome before it returns. In the
        // other order the purchase would be marked as running after it had ended.
        OnPurchasingBegan();
        PurchaseProduct();
    }

    public override void AbortPurchase()
    {
        if (!isPurchasing || isAborted) return;
        // Set before the failure is told, because a listener may start a new purchase, which
        // clears the flag. Setting it afterwards would mark that new purchase as aborted.
        isAborted = true;
        OnPurchaseFailed();
    }

    public override void StoreEventArgs(GameEventsArgs eventArgs)
    {
        if (Product is { } product)
        {
            eventArgs.SetProduct(product, Placement);
            return;
        }
        eventArgs.SetArg(PurchaseEvents.Args.productName, defaultProductName);
        eventArgs.SetPlacement(Placement);
    }

    /// <summary>
    /// Buys with a shared controller. Returns false, without calling back, if it cannot begin; otherwise it calls back once with the
    /// outcome.
    /// </summary>
    internal bool TryBuy(ProductModel? product, string? placement, Action<bool> done)
    {
        // Ignored while another purchase runs, in which case the check below refuses as well.
        Product = product;
        if (!IsPurchaseAvailable()) return false;
        Placement = placement;
        // Subscribed before the attempt, since an in-game purchase ends inside TryPurchseProduct.
        PurchasingCompleted += Completed;
        PurchasingFailed += Failed;
        PurchasingCanceled += Failed;
        TryPurchseProduct();
        return true;

        void Completed(BaseProductController sender) => End(true);

        void Failed(BaseProductController sender) => End(false);

        void End(bool isBought)
        {
            // Removed before calling back, so that done may use the shared controller again
            // without this buyer being told of the next outcome.
            PurchasingCompleted -= Completed;
            PurchasingFailed -= Failed;
            PurchasingCanceled -= Failed;
            done(isBought);
        }
    }

    /// <summary>Takes the payment. One of the three outcomes follows, before this returns or later.</summary>
    protected abstract void PurchaseProduct();

    protected override void UpdateProduct(ProductModel? newProduct)
    {
        // A change during a purchase is dropped, not queued, so the goods given match the product
        // being paid for.
        if (!isPurchasing) base.UpdateProduct(newProduct);
    }

    protected override void Destroyed()
    {
        if (isPurchasing) Locker?.UnlockGui(false);
    }

    protected virtual void OnPurchasingBegan()
    {
        // Set first, so that a listener told below can neither swap the product nor pass the base
        // availability check a second time.
        isPurchasing = true;
        if (LockUIDuringPurchase) Locker?.LockGui(false);
        Reports?.HintResourceChange(ProductName, 0);
        BillingManager.Events.Send(PurchaseEvents.PurchasingRequest.name, GetPurchasingRequestEventArgs());
        TellBegan();
        ActionInvoker.InvokeCallbacks(OnPurchaseBeginActions);
    }

    /// <summary>
    /// Stores the result before PurchasingCompleted is raised, since its listeners read
    /// LastAppliedModifications to learn what was given.
    /// </summary>
    protected virtual List<UDModification> ApplyModifications(IPurchasableProduct? purchase) =>
        LastAppliedModifications = ProductGrant.Apply(Product!.Gives(), purchase);

    /// <param name="purchase">The purchase reported by a provider, if one was used.</param>
    protected void OnPurchaseComplete(IPurchasableProduct? purchase = null)
    {
        Reports?.HintResourceChange(ProductName, 0);
        try
        {
            // The grant still receives the purchase when a listener gives the goods, only with no
            // changes of its own. LastAppliedModifications is not updated on this path.
            if (ModificationsAppliedElsewhere) ProductGrant.Apply([], purchase);
            else ApplyModifications(purchase);
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            // A grant that throws ends as a failure, so the screen is unlocked and the purchase is
            // not marked as completed.
            OnPurchaseFailed();
            return;
        }
        UnlockPurchase();
        isPurchasingCompleted = true;
        BillingManager.Events.Send(PurchaseEvents.SuccessPurchasing.name, GetSuccessPurchasingEventArgs());
        TellCompleted();
        ActionInvoker.InvokeCallbacks(OnPurchaseCompleteActions);
    }

    protected virtual void OnPurchaseCancelled()
    {
        UnlockPurchase();
        BillingManager.Events.Send(PurchaseEvents.CanceledPurchasing.name, GetCanceledPurchasingEventArgs());
        TellCanceled();
        ActionInvoker.InvokeCallbacks(OnPurchaseCanceledActions);
    }

    /// <summary>
    /// Reached by a failed payment, an abort or a grant that throws.
    /// </summary>
    protected virtual void OnPurchaseFailed()
    {
        UnlockPurchase();
        BillingManager.Events.Send(PurchaseEvents.FailurePurchasing.name, GetFailurePurchasingEventArgs());
        TellFailed();
        ActionInvoker.InvokeCallbacks(OnPurchaseFailedActions);
    }

    protected virtual GameEventsArgs GetTryPurchaseEventArgs() => Described();

    protected virtual GameEventsArgs GetPurchasingRequestEventArgs() => DescribedWithKind();

    protected virtual GameEventsArgs GetSuccessPurchasingEventArgs() => DescribedWithKind();

    protected virtual GameEventsArgs GetCanceledPurchasingEventArgs() => DescribedWithKind();

    protected virtual GameEventsArgs GetFailurePurchasingEventArgs() => DescribedWithKind();

    GameEventsArgs Described()
    {
        var args = new GameEventsArgs(this);
        StoreEventArgs(args);
        return args;
    }

    /// <summary>
    /// Serves the request and all three outcomes; the attempt event goes out without the real-price
    /// flag.
    /// </summary>
    GameEventsArgs DescribedWithKind()
    {
        var args = Described();
        args.SetArg(PurchaseEvents.PurchasingRequest.Args.isRealCurency, IsRealPrice);
        return args;
    }

    /// <summary>
    /// Called before listeners are told, so they find IsPurchasing false and may change the product
    /// or buy again.
    /// </summary>
    void UnlockPurchase()
    {
        Reports?.HintResourceChange(ProductName);
        if (LockUIDuringPurchase) Locker?.UnlockGui(false);
        isPurchasing = false;
    }
}
