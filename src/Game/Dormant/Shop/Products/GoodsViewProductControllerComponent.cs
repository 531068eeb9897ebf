/*
 * Rebuilds the reward views under viewRoot whenever the product changes and again after a
 * completed purchase. Both paths end in UpdatePriceView, which destroys the old views, picks one
 * of two factory maps and shows what that map builds.
 */
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows what a product gives. It is updated after each purchase, since the first one may give more.</summary>
public sealed class GoodsViewProductControllerComponent : ProductControllerComponent
{
    public required ResourceViewFactoryMap viewFactoryMap;

    /// <summary>Views for a product that gives only gold.</summary>
    public ResourceViewFactoryMap? onlyCoinsViewFactoryMap;

    public SceneObject? viewRoot;
    public Color amountLabelColor = Color.White;

    readonly ShownViews views = [];

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        UpdatePriceView();
    }

    /// <summary>
    /// The rebuild goes through a delayed call rather than running inside the event. Without a
    /// CoroutineRunner it does not happen.
    /// </summary>
    protected override void PurchasingCompleted(BaseProductController sender) => CoroutineRunner.Instance?.DelayedCall(UpdatePriceView, 1);

    void UpdatePriceView()
    {
        if (!Life.Alive(viewRoot)) return;
        views.Destroy();
        if (Product is null) return;
        // The list pattern matches exactly one item, and that item must be gold. Gold plus one
        // other item makes two, so the general map is used.
        var isOnlyCoins = onlyCoinsViewFactoryMap != null && Product.Gives() is [{ model_name_id: GEM.Resources.GoldResourceName }];
        if (onlyCoinsViewFactoryMap != null)
        {
            onlyCoinsViewFactoryMap.Object?.ActiveSelf = isOnlyCoins;
            viewFactoryMap.Object?.ActiveSelf = !isOnlyCoins;
        }
        views.Show((isOnlyCoins ? onlyCoinsViewFactoryMap! : viewFactoryMap).BuildProductRewardView(Product, viewRoot, amountLabelColor));
        viewRoot.Get<Grid>()?.Enabled = true;
    }
}
