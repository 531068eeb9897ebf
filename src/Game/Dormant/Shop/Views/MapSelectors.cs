/*
 * Delegates the building of views to one of several maps. The base class turns changes, a price or
 * a product's goods into a list, asks MapFor for a map and forwards the original request to it; if
 * there is none, the result is empty. One subclass decides by the length of the list, anew for
 * each call, the other by resource, holding on to its first result.
 */
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Base of maps that pass each list of changes to one of several other maps.</summary>
public abstract class ChoosingResourceViewFactoryMap : ResourceViewFactoryMap
{
    public sealed override IEnumerable<AbstractResourceView> BuildModificationView(
        IEnumerable<UDModification?> modifications, SceneObject? parent, Color? labelColor = null)
    {
        // Copied to an array because the sequence is read twice, by MapFor and by the chosen map,
        // and MapFor needs a count.
        UDModification?[] changes = [.. modifications];
        return MapFor(changes, product: null)?.BuildModificationView(changes, parent, labelColor) ?? [];
    }

    /// <summary>
    /// The choice is made for whole lists, so a single change is refused with an error and null.
    /// </summary>
    public sealed override ResourceView? BuildModificationView(UDModification? modification, SceneObject? parent, Color? labelColor = null)
    {
        Log.Error("Not supported", this);
        return null;
    }

    /// <summary>
    /// The list passed on is the price, but the product goes with it, which lets a subclass look at
    /// the goods instead.
    /// </summary>
    public sealed override IEnumerable<AbstractResourceView> BuildPriceView(
        ProductModel product, SceneObject? parent, Color? labelColor = null) =>
        MapFor(product.inGameCurrencyModifications, product)?.BuildPriceView(product, parent, labelColor) ?? [];

    public sealed override IEnumerable<AbstractResourceView> BuildProductRewardView(
        ProductModel? product, SceneObject? parent, Color? labelColor = null) =>
        product is null ? [] : MapFor(product.modifications, product)?.BuildProductRewardView(product, parent, labelColor) ?? [];

    /// <summary>Selects the map for a list of changes. Logs an error if there is none.</summary>
    private protected abstract ResourceViewFactoryMap? MapFor(IReadOnlyList<UDModification?> changes, ProductModel? product);
}

/// <summary>Selects a map by the number of changes.</summary>
public sealed class ResourceViewFactoryMapSelector : ChoosingResourceViewFactoryMap
{
    public sealed record MapAndAmountPair(int modsAmount, ResourceViewFactoryMap map);

    public MapAndAmountPair[] maps = [];

    private protected override ResourceViewFactoryMap? MapFor(IReadOnlyList<UDModification?> changes, ProductModel? product)
    {
        // Null entries count too, and the first pair with the right number wins. With maps for 1
        // and 3 changes, a list of 2 logs an error and builds nothing.
        var map = Array.Find(maps, pair => pair.modsAmount == changes.Count)?.map;
        if (map is null) Log.Error($"Failed to get map for {changes.Count} modifications", this);
        return map;
    }
}

/// <summary>Selects a map by the first known resource among the goods, even for a price. The first selection is kept.</summary>
public sealed class ResourceViewFactoryMapSelectorByResource : ChoosingResourceViewFactoryMap
{
    public sealed record MapAndResourceNametPair(string modName, ResourceViewFactoryMap map);

    public MapAndResourceNametPair[] maps = [];
    public ResourceViewFactoryMap? defaultFactory;

    ResourceViewFactoryMap? factory;

    private protected override ResourceViewFactoryMap? MapFor(IReadOnlyList<UDModification?> changes, ProductModel? product)
    {
        // Goods take precedence over the passed list, so a price gets the same map as the goods it
        // buys. Once found, the map also serves later products with other resources; a null result
        // is not kept and is looked up again next time.
        factory ??= SelectFactory(product?.modifications ?? changes);
        if (factory is null) Log.Error(product is null ? "Failed to get factory map!" : $"Failed to get map for {product.Name}", this);
        return factory;
    }

    ResourceViewFactoryMap? SelectFactory(IEnumerable<UDModification?> changes)
    {
        // The order of the changes decides, not that of maps: if the first change is unknown and
        // the second known, the second one's map is used. Falling back to defaultFactory logs an
        // error even when it is set.
        foreach (var change in changes)
            if (Array.Find(maps, pair => pair.modName == change?.model_name_id) is { } found) return found.map;
        Log.Error("defaultFactory!", this);
        return defaultFactory;
    }
}
