namespace Spindrift.Framework;

/// <summary>
/// Links to what is in bundles, and how code comes to be there. A window keeps its link beside its code, and its feature says
/// <c>Bundled.Add(ShopWindow.Link, ShopWindow.Build)</c> in <see cref="Feature.Declare"/>.
/// </summary>
public static class Bundled
{
    public const string Lobby = "lobby_assets", InGame = "ingame_assets", Ui = "ui.hd";

    sealed class Shared
    {
        public readonly List<PathAndBundleNamePair> Links = [];
    }

    /// <summary>Of all code that was added, but for scenes.</summary>
    public static IReadOnlyList<PathAndBundleNamePair> Links => Game.Shared<Shared>().Links;

    /// <summary>To code, a record or a file. The name of a bundle with variants ends in ".hd", whichever is used.</summary>
    public static PathAndBundleNamePair Link(string bundle, string name) => new(name, $"{FolderOf(bundle)}/{name}", bundle);

    /// <summary>To a picture that a file in content/bundles has under this name.</summary>
    public static PathAndBundleNamePair Picture(string bundle, string name)
    {
        var variant = CommonAssetBundleManager.GetVariantName(bundle);
        return new PathAndBundleNamePair(name, $"{FolderOf(bundle)}/{name}{(variant == "" ? "" : "_")}{variant}.png", bundle);
    }

    /// <summary>From now on the link leads to what the function makes, while its bundle is open. Trees are made afresh each time.</summary>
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
