namespace Spindrift.Shop;

/// <summary>
/// Buys for gameplay and for every window. The answer comes in the frame of the payment, also when the routine was stopped
/// meanwhile: what the caller changes on hearing it is saved together with price and goods.
/// </summary>
/// <param name="inGame">For what costs gems or coins, which needs no store.</param>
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
