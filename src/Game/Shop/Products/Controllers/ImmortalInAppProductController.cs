namespace Spindrift.Shop;

/// <summary>
/// Sells or grants products from code, for in-game currencies or for nothing. It uses the controller on its object. The outcome is known
/// before the call returns, so a claim and its reward change in the same frame.
/// </summary>
public sealed class ImmortalInAppProductController : Component, IInAppProductController
{
    InAppCurrencyProductController productController = null!;

    public event Action<BaseProductController>? OnPurchasingCompleted, OnPurchasingFailed;

    public bool IsPurchasing => productController.IsPurchasing;

    /// <summary>Buys a product. Nothing is reported if the purchase cannot begin.</summary>
    public void TryPurchaseProduct(ProductModel? product)
    {
        productController.Product = product;
        productController.TryPurchseProduct();
    }

    /// <summary>Buys a product and always calls back once, with whether the player got it.</summary>
    public void TryPurchaseProduct(ProductModel? product, Action<bool> done)
    {
        if (productController.TryBuy(product, null, done)) return;
        Events.Tell<BaseProductController>(OnPurchasingFailed, productController);
        Events.Tell(done, false);
    }

    /// <summary>Buys a product and returns whether the player got it.</summary>
    public bool Purchase(ProductModel? product)
    {
        var isBought = false;
        TryPurchaseProduct(product, answer => isBought = answer);
        return isBought;
    }

    /// <summary>Buys a product once the task is awaited. The result arrives a frame after the purchase.</summary>
    public CoroutineTask<bool> TryPurchaseProductWithResult(ProductModel? product) =>
        new(() => CoroutineTask<bool>.FromResult(Purchase(product)));

    protected override void Wake()
    {
        productController = Object.Get<InAppCurrencyProductController>()!;
        productController.PurchasingCompleted += sender => Events.Tell(OnPurchasingCompleted, sender);
        productController.PurchasingFailed += TellFailed;
        productController.PurchasingCanceled += TellFailed;
        Services.Add(this);
    }

    void TellFailed(BaseProductController sender) => Events.Tell(OnPurchasingFailed, sender);
}
