namespace Spindrift.Shop;

/// <summary>
/// Sells or grants a product by code, for the game's currencies or for nothing, with the controller on its object. The outcome is
/// there within the call, so a claim and its reward change in one frame.
/// </summary>
public sealed class ImmortalInAppProductController : Component, IInAppProductController
{
    InAppCurrencyProductController productController = null!;

    public event Action<BaseProductController>? OnPurchasingCompleted, OnPurchasingFailed;

    public bool IsPurchasing => productController.IsPurchasing;

    /// <summary>One that cannot begin reports nothing.</summary>
    public void TryPurchaseProduct(ProductModel? product)
    {
        productController.Product = product;
        productController.TryPurchseProduct();
    }

    /// <summary>The same with one answer, whatever happens: whether the player has got it.</summary>
    public void TryPurchaseProduct(ProductModel? product, Action<bool> done)
    {
        if (productController.TryBuy(product, null, done)) return;
        Events.Tell<BaseProductController>(OnPurchasingFailed, productController);
        Events.Tell(done, false);
    }

    /// <summary>The same, answered by the call itself.</summary>
    public bool Purchase(ProductModel? product)
    {
        var isBought = false;
        TryPurchaseProduct(product, answer => isBought = answer);
        return isBought;
    }

    /// <summary>It begins when somebody waits for it, who hears of the outcome a frame after it.</summary>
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
