/*
 * Resolves an icon name to a blueprint in bundle res and instantiates it. CreateIcon returns null
 * for an empty name or a failed load, and OfferProductView then uses the product model's own
 * image. Declare registers the chest icons through the same LinkOf as loading does, so the paths
 * agree.
 */
namespace Spindrift.Offers;

/// <summary>Creates the pictures that an offer's products refer to by name.</summary>
public static class ProductIconFactory
{
    public static SceneObject? CreateIcon(OfferProduct product, SceneObject parent)
    {
        if (product.iconBlueprintName == "" || LoadIcon(product.iconBlueprintName) is not { } icon) return null;
        parent.Add(icon);
        return icon;
    }

    /// <summary>Creates a picture that fills its parent.</summary>
    public static SceneObject? LoadIcon(string name)
    {
        var icon = new AssetReference(LinkOf(name)).Instantiate();
        if (icon is null) Log.Info($"Failed to load offer icon {LinkOf(name).fullPath} from bundle res");
        return icon;
    }

    internal static void Declare()
    {
        // The loop variable is new in each pass, so each callback builds its own chest.
        foreach (var chest in (string[])[Icons.ChestCommon, Icons.ChestRare, Icons.ChestEpic])
            Bundled.Add(LinkOf(chest), () => new Icon(chest).In(Box.Fill()));
    }

    static PathAndBundleNamePair LinkOf(string name) => new(name, $"Assets/_Project/Bundles/Common/OfferIcons/{name}.blueprint", "res");
}
