namespace Spindrift.Shop;

/// <summary>
/// Base of components that show another component's product and follow its changes. Without a source or a map they destroy themselves.
/// </summary>
public abstract class ProductObservableComponent : Component
{
    /// <summary>The source: an <see cref="IValueObservable{T}"/> of products, or a component next to one.</summary>
    public Component? productObservable;

    /// <summary>Where the views are added; null for its own object.</summary>
    public SceneObject? parent;

    public ResourceViewFactoryMap? factoryMap;

    readonly ShownViews views = [];
    IValueObservable<ProductModel?>? observable;

    public ProductModel? ProductModel { get; private set; }

    protected abstract IEnumerable<AbstractResourceView> GetViews(ProductModel product, SceneObject parent);

    protected override void Wake()
    {
        observable = productObservable as IValueObservable<ProductModel?>
            ?? productObservable?.Object?.Get<IValueObservable<ProductModel?>>();
        if (factoryMap is null || observable is null)
        {
            Destroy();
            return;
        }
        factoryMap.Initialize();
        observable.OnValueChanged += Show;
        Show(null);
    }

    protected override void Destroyed() => observable?.OnValueChanged -= Show;

    void Show(ProductModel? previous)
    {
        ProductModel = observable!.Value;
        views.Hide();
        if (ProductModel != null) views.Show(GetViews(ProductModel, parent ?? Object));
    }
}

/// <summary>Shows what a product gives.</summary>
public sealed class ProductView : ProductObservableComponent
{
    protected override IEnumerable<AbstractResourceView> GetViews(ProductModel product, SceneObject parent) =>
        factoryMap!.BuildProductRewardView(product, parent);
}
