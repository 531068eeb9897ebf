using static Spindrift.Shop.PlinthUIInfiniteResourceView;

namespace Spindrift.Shop;

/// <summary>Creates views for what a product gives or costs, using a factory for each resource.</summary>
public class ResourceViewFactoryMap : Component
{
    /// <summary>Factories for amounts and for unlimited times. If two are for the same resource, the later one is used.</summary>
    public ResourceViewFactory?[] _resourceViewFactories = [], infiniteResourceViewFactories = [];

    /// <summary>Hidden until an unlimited time is shown.</summary>
    public SceneObject? commonCounterForUnlims;

    bool isInitialize;

    /// <summary>
    /// Hides the factories' objects, which are only templates. Further calls do nothing, so views created since stay visible.
    /// </summary>
    public void Initialize()
    {
        if (isInitialize) return;
        isInitialize = true;
        foreach (var factory in _resourceViewFactories.Concat(infiniteResourceViewFactories)) factory?.Object?.ActiveSelf = false;
        commonCounterForUnlims?.ActiveSelf = false;
    }

    public bool HasFactoryFor(string? key) =>
        !string.IsNullOrEmpty(key) && (GetFactory(key, _resourceViewFactories) ?? GetFactory(key, infiniteResourceViewFactories)) != null;

    public virtual IEnumerable<AbstractResourceView> BuildModificationView(
        IEnumerable<UDModification?> modifications, SceneObject? parent, Color? labelColor = null) =>
        [.. modifications.Select(change => BuildModificationView(change, parent, labelColor)).OfType<ResourceView>()];

    /// <summary>Creates the view of a modification. Null if it changes no resource or there is no factory.</summary>
    public virtual ResourceView? BuildModificationView(UDModification? modification, SceneObject? parent, Color? labelColor = null)
    {
        if (IsDestroyed || modification?.modelType is not { } type) return null;
        if (!type.IsAssignableTo(typeof(ResourceModel)))
        {
            Log.Warning($"modelType({type.Name}) is not resource");
            return null;
        }
        if (modification.model_name_id is not { } code)
        {
            Log.Warning("model_name_id is null");
            return null;
        }
        Initialize();
        var amount = int.CreateSaturating(modification.field_value ?? modification.field_delta!.Value);
        if (modification.field_name != ResourceUserData.infiniteUntilFieldName)
            return GetFactory(code, _resourceViewFactories)?.CreateResourceView(code, parent, amount, labelColor);

        if (modification.field_value >= 1) amount -= modification.applyTime;
        var factory = GetFactory(code, infiniteResourceViewFactories);
        if (factory is null) (factory, amount) = (GetFactory(code, _resourceViewFactories), WholeUnits(amount));
        if (factory != null) commonCounterForUnlims?.ActiveSelf = true;
        return factory?.CreateResourceView(code, parent, amount, labelColor);
    }

    public virtual IEnumerable<AbstractResourceView> BuildPriceView(ProductModel product, SceneObject? parent, Color? labelColor = null) =>
        BuildModificationView(product.inGameCurrencyModifications, parent, labelColor);

    public virtual IEnumerable<AbstractResourceView> BuildProductRewardView(
        ProductModel? product, SceneObject? parent, Color? labelColor = null) =>
        product is null ? [] : BuildModificationView(product.Gives(), parent, labelColor);

    protected override void Wake() => Initialize();

    static ResourceViewFactory? GetFactory(string key, ResourceViewFactory?[] factories)
    {
        ArgumentException.ThrowIfNullOrEmpty(key);
        return Array.FindLast(factories, factory => factory?.ResourceName == key);
    }

    static int WholeUnits(int seconds) => seconds / seconds switch { > Day => Day, > Hour => Hour, > Minute => Minute, _ => 1 };
}
