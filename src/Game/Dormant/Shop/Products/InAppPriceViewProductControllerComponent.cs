using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows a price in in-game currencies, with a view for each.</summary>
public sealed class InAppPriceViewProductControllerComponent : ProductControllerComponent
{
    public ResourceViewFactoryMap? viewFactoryMap;
    public SceneObject? viewRoot;
    public Color priceLabelColor = Color.White;

    /// <summary>Objects shown while there is no product.</summary>
    public OnOffObjects? loading;

    readonly ShownViews views = [];

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        views.Hide();
        loading?.SetStatus(Product is null);
        if (Product is null) return;
        SendShowEvent(sender: null);
        views.Show(viewFactoryMap?.BuildPriceView(Product, viewRoot, priceLabelColor) ?? []);
    }
}
