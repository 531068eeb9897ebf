namespace Spindrift.Framework;

/// <summary>What the shop offers to those who sell or grant a product by code: it takes the price in the game's currency.</summary>
public interface IInAppProductController
{
    void TryPurchaseProduct(ProductModel product);
}

/// <summary>The other way round than usual: the views of a product fly first, and it is granted when all have landed.</summary>
public class RewardAnimatedPurchase(ProductModel productModel, IReadOnlyList<FlyingRewardDescriptionComponent> targets)
{
    readonly IInAppProductController _productController = Resolver.Need<IInAppProductController>();
    readonly ImmortalToDestinationTween _runner = Resolver.Need<ImmortalToDestinationTween>();

    /// <summary>It outlives the screen that started it.</summary>
    public void PlayImmortal() => _runner.Run(Play());

    public IEnumerator Play()
    {
        BeforePlay();
        // In a routine of their own: a view that cannot fly must not cost the player the reward.
        var flights = _runner.Run(targets);
        while (!flights.IsDone) yield return null;
        _productController.TryPurchaseProduct(productModel);
        AfterPlay();
    }

    protected virtual void BeforePlay() { }

    /// <summary>The purchase has been asked for; it may not be through yet.</summary>
    protected virtual void AfterPlay() { }
}
