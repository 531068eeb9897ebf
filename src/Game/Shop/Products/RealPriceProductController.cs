namespace Spindrift.Shop;

/// <summary>
/// Buys products for gameplay and all windows. The callback is called in the frame of the payment, even if the routine was stopped
/// meanwhile: changes that the caller makes there are saved together with price and goods.
/// </summary>
/// <param name="inGame">Buys what costs gems or coins and needs no store.</param>
public sealed class RealPriceProductController(RealCurrencyProductController real, InAppCurrencyProductController inGame)
    : IProductController
{
    public static Dictionary<string, int> GetResources(ProductModel productModel) => productModel.Amounts();

    public IEnumerator Buy(ProductData product, Action<BuyResult>? done, string? placement) =>
        Buy(Products.Named(product.productName), done, placement);

    public IEnumerator Buy(ProductModel? model, Action<BuyResult>? done, string? placement)
    {
        var isForStore = model?.GamePrice() is null || Resolver.Need<BillingManager>().ShouldHaveRealPrice(model.ProductName);
        ProductController controller = isForStore ? real : inGame;
        var isOver = false;
        if (!controller.TryBuy(model, placement, Ended)) Answer(new BuyResult(false, null));
        while (!isOver) yield return null;

        void Ended(bool isBought) =>
            Answer(new BuyResult(isBought, isBought ? Products.Amounts(controller.LastAppliedModifications ?? []) : GetResources(model!)));

        void Answer(BuyResult result)
        {
            isOver = true;
            Events.Tell(done, result);
        }
    }
}
