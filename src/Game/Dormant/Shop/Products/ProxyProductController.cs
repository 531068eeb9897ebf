/*
 * Stands in for whichever of two controllers fits the product. OnProductChanged picks one by
 * whether GamePrice is null, and SwitchTo moves the four event subscriptions and the visibility
 * over to it. Purchase calls and state queries go to the current controller, and its events are
 * raised again as this object's own. Before one is chosen, the queries return false and the calls
 * do nothing.
 */
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>
/// Passes its product to one of two controllers on other objects, depending on the kind of price, and shows only that one.
/// </summary>
public sealed class ProxyProductController : BaseProductController
{
    public BaseProductController? inAppProductController, realProductController;

    BaseProductController? currentProductController;

    public override bool IsPurchasing => currentProductController is { IsPurchasing: true };

    public override bool IsPurchasingCompleted => currentProductController is { IsPurchasingCompleted: true };

    public override bool IsPurchaseAvailable() => currentProductController?.IsPurchaseAvailable() == true;

    public override void TryPurchseProduct() => currentProductController?.TryPurchseProduct();

    public override void AbortPurchase() => currentProductController?.AbortPurchase();

    public override void InitInspector(BaseProductController srcProductController)
    {
        base.InitInspector(srcProductController);
        // The two targets are copied only from another proxy; any other source leaves them
        // unchanged.
        if (srcProductController is ProxyProductController source)
            InitInspector(source.inAppProductController, source.realProductController);
    }

    public void InitInspector(BaseProductController? inApp, BaseProductController? real) =>
        (inAppProductController, realProductController) = (inApp, real);

    protected override void UpdateProduct(ProductModel? newProduct)
    {
        // Null only brings up the controller for real prices. The base update is skipped, so no
        // product is passed on here.
        if (newProduct is null) SwitchTo(realProductController);
        else base.UpdateProduct(newProduct);
    }

    protected override void OnProductChanged(ProductModel? prevProduct)
    {
        // The switch comes before the product is handed over, so the new controller is already
        // active and listened to when it receives it.
        SwitchTo(Product?.GamePrice() is null ? realProductController : inAppProductController);
        currentProductController?.Product = Product;
    }

    void SwitchTo(BaseProductController? next)
    {
        // Keeps a product of the same price kind from turning its controller off and on again.
        if (next == currentProductController) return;
        if (currentProductController.Live() is { } last)
        {
            last.PurchasingBegan -= OnBegan;
            last.PurchasingCompleted -= OnCompleted;
            last.PurchasingFailed -= OnFailed;
            last.PurchasingCanceled -= OnCanceled;
            last.Object.ActiveSelf = false;
        }
        currentProductController = next;
        if (next is null) return;
        next.PurchasingBegan += OnBegan;
        next.PurchasingCompleted += OnCompleted;
        next.PurchasingFailed += OnFailed;
        next.PurchasingCanceled += OnCanceled;
        next.Object.ActiveSelf = true;
    }

    void OnBegan(BaseProductController sender) => TellBegan();

    void OnCompleted(BaseProductController sender)
    {
        // Copied before the event is raised, so that listeners reading it from this proxy find the
        // result of the purchase just completed.
        LastAppliedModifications = sender.LastAppliedModifications;
        TellCompleted();
    }

    void OnFailed(BaseProductController sender) => TellFailed();

    void OnCanceled(BaseProductController sender) => TellCanceled();
}
