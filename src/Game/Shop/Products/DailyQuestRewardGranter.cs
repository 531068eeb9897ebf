namespace Spindrift.Shop;

public interface IDailyRewardGranter
{
    void GrantReward(string productName, Action<BuyResult>? callback);

    /// <summary>With every amount so many times.</summary>
    void GrantScaledReward(string productName, int scale, Action<BuyResult>? callback);
}

/// <summary>Grants products by name. The answer comes within the call, so a claim and its reward are stored together.</summary>
public sealed class DailyQuestRewardGranter(AbstractGEModelManager modelManager) : IDailyRewardGranter
{
    readonly ImmortalInAppProductController purchaseController = Resolver.Need<ImmortalInAppProductController>();

    public void GrantReward(string productName, Action<BuyResult>? callback) => GrantScaledReward(productName, 1, callback);

    public void GrantScaledReward(string productName, int scale, Action<BuyResult>? callback)
    {
        if (modelManager.Named<ProductModel>(productName) is not { } product)
        {
            Log.Error($"[DailyQuestRewardGranter] Product not found: {productName}");
            Events.Tell(callback, new BuyResult(false, null));
            return;
        }
        if (scale != 1) product = product.Times(scale);
        // Counted first: what a product gives may change once it has been had.
        var amounts = product.Amounts();
        purchaseController.TryPurchaseProduct(product, isGranted => Events.Tell(callback, new BuyResult(isGranted, amounts)));
    }
}
