namespace Spindrift.Shop;

/// <summary>Buys through the <see cref="BillingManager"/> and selects its own product's outcome from all that are reported.</summary>
public abstract class BillingManagerProductController : ProductController, IBillingObserver
{
    /// <summary>The last bought product that billing has reported, whether or not this controller sold it.</summary>
    public IPurchasableProduct? lastBoughtProduct { get; private set; }

    public BillingFailReason? LastFailReason { get; private set; }

    protected static BillingManager Billing => Resolver.Need<BillingManager>();

    public virtual void PurchaseComplete(IPurchasableProduct? productsInformation)
    {
        lastBoughtProduct = productsInformation;
        if (EndsWith(productsInformation)) OnPurchaseComplete(productsInformation);
    }

    public virtual void PurchaseCancelled(IPurchasableProduct? productsInformation)
    {
        if (EndsWith(productsInformation) && !isAborted) OnPurchaseCancelled();
    }

    public virtual void PurchaseFailed(IPurchasableProduct? productsInformation, BillingFailReason? reason)
    {
        LastFailReason = reason;
        if (EndsWith(productsInformation) && !isAborted) OnPurchaseFailed();
    }

    public virtual void PurchasableItemInformationObtained(IPurchasableProduct productsInformation, IProductPrice? price) { }

    protected bool IsOwn(IPurchasableProduct? product) => product != null && product.ProductName == Product?.ProductName;

    protected override GameEventsArgs GetFailurePurchasingEventArgs()
    {
        var args = base.GetFailurePurchasingEventArgs();
        args.SetArg(PurchaseEvents.FailurePurchasing.Args.message, LastFailReason?.message ?? "");
        return args;
    }

    /// <summary>Stops listening if the outcome is for its own product, and returns whether it was.</summary>
    bool EndsWith(IPurchasableProduct? product)
    {
        if (!IsOwn(product)) return false;
        Billing.UnsubscribePurchasingEvents(this);
        return true;
    }
}
