namespace Spindrift.LiveOps;

/// <summary>A chest on the board. A tap shows its contents.</summary>
public sealed class SkyRaceRewardBlobController(RewardBubble bubble) : Component
{
    ProductModel? _productModel;

    public void InitProductModel(ProductModel? product) => _productModel = product;

    public void Toggle()
    {
        Swell.Play(Object);
        if (_productModel != null) bubble.Toggle(Object, "", _productModel, "", null);
    }

    protected override void Wake() => Object.Add(new Button(Toggle));
}
