namespace Spindrift.Shop;

/// <summary>
/// Base of components that add one behaviour to the product controller on their object. Without a controller they do nothing.
/// </summary>
public abstract class ProductControllerComponent : Component
{
    /// <summary>The controller's product when last seen.</summary>
    public ProductModel? Product { get; set; }

    protected BaseProductController? productController { get; private set; }

    protected override void Wake()
    {
        if ((productController = Object.Get<BaseProductController>()) is not { } controller) return;
        controller.ProductModelChanged += OnProductModelChanged;
        controller.PurchasingBegan += PurchasingBegan;
        controller.PurchasingCompleted += PurchasingCompleted;
        controller.PurchasingFailed += PurchasingFailed;
        controller.PurchasingCanceled += PurchasingCanceled;
        OnProductModelChanged(controller, controller.Product);
    }

    protected override void Destroyed()
    {
        if (productController is not { } controller) return;
        controller.ProductModelChanged -= OnProductModelChanged;
        controller.PurchasingBegan -= PurchasingBegan;
        controller.PurchasingCompleted -= PurchasingCompleted;
        controller.PurchasingFailed -= PurchasingFailed;
        controller.PurchasingCanceled -= PurchasingCanceled;
    }

    protected virtual void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel) => Product = sender.Product;

    protected virtual void PurchasingBegan(BaseProductController sender) { }

    protected virtual void PurchasingCompleted(BaseProductController sender) { }

    protected virtual void PurchasingFailed(BaseProductController sender) { }

    protected virtual void PurchasingCanceled(BaseProductController sender) { }

    /// <summary>Reports that the player has seen the price, unless the controller is switched off.</summary>
    protected void SendShowEvent(object? sender)
    {
        if (productController is not { Enabled: true, Object.Active: true }) return;
        var args = new GameEventsArgs(sender);
        productController.StoreEventArgs(args);
        BillingManager.Events.Send(BillingManager.Events.ProductShow.name, args);
    }
}
