using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Shows what a product gives in groups. Each item goes to the first group that has a view for it.</summary>
public sealed class GoodsViewProductControllerComponentExtended : ProductControllerComponent
{
    public sealed record GoodsViews(ResourceViewFactoryMap viewFactoryMap, SceneObject parent);

    public GoodsViews[] goodsViews = [];

    readonly ShownViews views = [];

    /// <summary>Raised when the product currently gives less than it could.</summary>
    public event Action<GoodsViewProductControllerComponentExtended>? OnGoodsDisabled;

    protected override void Wake()
    {
        foreach (var group in goodsViews) group.viewFactoryMap.Initialize();
        base.Wake();
    }

    protected override void OnProductModelChanged(BaseProductController sender, ProductModel? prevProductModel)
    {
        base.OnProductModelChanged(sender, prevProductModel);
        views.Hide();
        if (Product is null) return;
        UDModification[] goods = [.. Product.Gives()];
        if (goods.Length != Product.modifications.Count) Events.Tell(OnGoodsDisabled, this);
        views.Show(goods.Select(Build));
    }

    ResourceView? Build(UDModification good)
    {
        if (Array.Find(goodsViews, group => group.viewFactoryMap.HasFactoryFor(good.model_name_id)) is not var (map, parent)) return null;
        parent.Get<Grid>()?.Enabled = true;
        return map.BuildModificationView(good, parent);
    }
}
