/*
 * Builds the views of a product's price or rewards: both paths pass their modifications through
 * the list overload to the single one, which finds the factory by resource name and has it create
 * the view. A set value wins over a delta; with neither, the amount is 0.
 */
namespace Spindrift.Shop;

/// <summary>Turns what a product gives or costs into views, each by the factory of its resource.</summary>
public class ResourceViewFactoryMap : Component
{
    /// <summary>
    /// Entries must not be null, because they are dereferenced without a check.
    /// </summary>
    public ResourceViewFactory[] _resourceViewFactories = [];

    /// <summary>Hides the factories, whose objects are only templates.</summary>
    public void Initialize()
    {
        foreach (var factory in _resourceViewFactories) factory.Object?.ActiveSelf = false;
    }

    public bool HasFactoryFor(string? key) => GetFactory(key) != null;

    /// <summary>
    /// The list is filled at once, so the views exist when this returns; changes that got no view
    /// are dropped.
    /// </summary>
    public virtual IEnumerable<AbstractResourceView> BuildModificationView(
        IEnumerable<UDModification> modifications, SceneObject? parent, Color? labelColor = null) =>
        [.. modifications.Select(change => BuildModificationView(change, parent, labelColor)).OfType<ResourceView>()];

    /// <summary>Null for a resource that has no factory.</summary>
    public virtual ResourceView? BuildModificationView(UDModification modification, SceneObject? parent, Color? labelColor = null) =>
        GetFactory(modification.model_name_id)?.CreateResourceView(
            modification.model_name_id!, parent, (int)(modification.field_value ?? modification.field_delta ?? 0), labelColor);

    /// <summary>
    /// Amounts keep their sign here, and ResourceView drops it for display: -50 shows as 50.
    /// </summary>
    public virtual IEnumerable<AbstractResourceView> BuildPriceView(ProductModel product, SceneObject? parent, Color? labelColor = null) =>
        BuildModificationView(product.inGameCurrencyModifications, parent, labelColor);

    public virtual IEnumerable<AbstractResourceView> BuildProductRewardView(
        ProductModel? product, SceneObject? parent, Color? labelColor = null) =>
        BuildModificationView(product?.Gives() ?? [], parent, labelColor);

    /// <summary>
    /// Searches from the end, so the later of two factories for the same resource wins.
    /// </summary>
    ResourceViewFactory? GetFactory(string? key) => Array.FindLast(_resourceViewFactories, factory => factory.ResourceName == key);
}
