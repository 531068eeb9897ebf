namespace Spindrift.Shop;

public interface IDailyRewardGranter
{
    void GrantReward(string productName, Action<BuyResult>? callback);

    /// <summary>Grants a product with all its amounts multiplied.</summary>
    void GrantScaledReward(string productName, int scale, Action<BuyResult>? callback);
}

/// <summary>
/// Grants products by name. The callback is called before the method returns, so a claim and its reward are stored together.
/// </summary>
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
        // Read before granting, since what a product gives may change once the player has it.
        var amounts = product.Amounts();
        purchaseController.TryPurchaseProduct(product, isGranted => Events.Tell(callback, new BuyResult(isGranted, amounts)));
    }
}
