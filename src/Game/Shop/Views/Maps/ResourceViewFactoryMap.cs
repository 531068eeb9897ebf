using static Spindrift.Shop.PlinthUIInfiniteResourceView;

namespace Spindrift.Shop;

/// <summary>Turns what a product gives or costs into views, each by the factory of its resource.</summary>
public class ResourceViewFactoryMap : Component
{
    /// <summary>For amounts, and for times without limit. Of two for one resource the later counts.</summary>
    public ResourceViewFactory?[] _resourceViewFactories = [], infiniteResourceViewFactories = [];

    /// <summary>Hidden until a time without limit is shown.</summary>
    public SceneObject? commonCounterForUnlims;

    bool isInitialize;

    /// <summary>Hides the factories, whose objects are only templates. Once: what was built since stays as it is.</summary>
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

    /// <summary>Null for what is no resource, or has no factory.</summary>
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
