namespace Spindrift.Framework;

/// <summary>
/// Links to assets in bundles, and registers code that builds them. A window keeps its link beside its code, and its feature calls
/// <c>Bundled.Add(ShopWindow.Link, ShopWindow.Build)</c> in <see cref="Feature.Declare"/>.
/// </summary>
public static class Bundled
{
    public const string Lobby = "lobby_assets", InGame = "ingame_assets", Ui = "ui.hd";

    sealed class Shared
    {
        public readonly List<PathAndBundleNamePair> Links = [];
    }

    /// <summary>Links to everything registered as code, except scenes.</summary>
    public static IReadOnlyList<PathAndBundleNamePair> Links => Game.Shared<Shared>().Links;

    /// <summary>
    /// Links to code, a record or a file. The name of a bundle with variants must end in ".hd", whichever variant is used.
    /// </summary>
    public static PathAndBundleNamePair Link(string bundle, string name) => new(name, $"{FolderOf(bundle)}/{name}", bundle);

    /// <summary>Links to a picture, by its name in the files of content/bundles.</summary>
    public static PathAndBundleNamePair Picture(string bundle, string name)
    {
        var variant = CommonAssetBundleManager.GetVariantName(bundle);
        return new PathAndBundleNamePair(name, $"{FolderOf(bundle)}/{name}{(variant == "" ? "" : "_")}{variant}.png", bundle);
    }

    /// <summary>Registers the function that makes the linked asset while its bundle is open. Scene trees are made anew each time.</summary>
    public static PathAndBundleNamePair Add<T>(PathAndBundleNamePair link, Func<T> make) where T : class
    {
        Bundle.Register(link.assetBundleName, link.fullPath, make);
        Game.Shared<Shared>().Links.Add(link);
        return link;
    }

    /// <inheritdoc cref="Add{T}(PathAndBundleNamePair, Func{T})"/>
    public static PathAndBundleNamePair Add<T>(string bundle, string name, Func<T> make) where T : class => Add(Link(bundle, name), make);

    static string FolderOf(string bundle) => bundle == CommonAssetBundleManager.RESOURCE_BUNDLE_NAME
        ? CommonAssetBundleManager.RESOURCE_FOLDER_PATH
        : $"Assets/Bundles/{Bundle.BaseName(bundle)}";
}
