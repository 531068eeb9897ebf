namespace Spindrift.Dormant;

/// <summary>Flies the views of a product first, and grants the product when all have landed, unlike other rewards.</summary>
public class RewardAnimatedPurchase(ProductModel productModel, IReadOnlyList<FlyingRewardDescriptionComponent> targets)
{
    readonly IInAppProductController _productController = Resolver.Need<IInAppProductController>();
    readonly ImmortalToDestinationTween _runner = Resolver.Need<ImmortalToDestinationTween>();

    /// <summary>Plays the flight and grants the product, even if the screen closes.</summary>
    public void PlayImmortal() => _runner.Run(Play());

    public IEnumerator Play()
    {
        BeforePlay();
        // In separate coroutines, so that a failed flight does not prevent the reward.
        var flights = _runner.Run(targets);
        while (!flights.IsDone) yield return null;
        _productController.TryPurchaseProduct(productModel);
        AfterPlay();
    }

    protected virtual void BeforePlay() { }

    /// <summary>Called after the purchase has been requested, possibly before it has completed.</summary>
    protected virtual void AfterPlay() { }
}
