namespace Spindrift.Framework;

/// <summary>
/// Loads assets and scenes. A missing asset is null; without a type, any asset matches. A scene tree is made anew each time, and belongs to
/// the caller.
/// </summary>
public sealed partial class CommonAssetBundleManager
{
    public const string RESOURCE_BUNDLE_NAME = "res", RESOURCE_FOLDER_PATH = "Assets/_Project/Res";

    public static object? LoadAssetFromBundleStatic(string bundleName, string? pathToAsset, Type? type, bool allowSyncLoad = true) =>
        pathToAsset is null ? null : Instance?.LoadAssetFromBundle(bundleName, pathToAsset, type, allowSyncLoad);

    public static object? LoadAssetFromBundleStatic(PathAndBundleNamePair? pair, Type? type) =>
        pair is null ? null : LoadAssetFromBundleStatic(pair.assetBundleName, pair.fullPath, type);

    public static T? LoadAssetFromBundleStatic<T>(string bundleName, string? pathToAsset, bool allowSyncLoad = true) where T : class =>
        LoadAssetFromBundleStatic(bundleName, pathToAsset, typeof(T), allowSyncLoad) as T;

    public static T? LoadAssetFromBundleStatic<T>(PathAndBundleNamePair? pair, bool allowSyncLoad = true) where T : class =>
        pair is null ? null : LoadAssetFromBundleStatic<T>(pair.assetBundleName, pair.fullPath, allowSyncLoad);

    /// <summary>
    /// Changes the scene: closes unmarked bundles, replaces open ones by newly downloaded variants, opens the scene's bundle and loads the
    /// scene in place of the active one.
    /// </summary>
    /// <param name="isAdditive">Not used.</param>
    public static IEnumerator LoadLevelAsync(string bundleName, string sceneName, bool isAdditive = false)
    {
        if (Instance is not { } manager) yield break;
        manager.UnloadUnusedBundles();
        manager.ProcessSwapOperations();
        yield return manager.Opening(bundleName);
        DebugConsole.Log($"Bundles before scene load: {manager.LoadedNames}");
        yield return SceneManagerExtended.LoadSceneAsync(sceneName);
    }

    public object? LoadAssetFromBundle(PathAndBundleNamePair pair, Type? objectType = null) =>
        LoadAssetFromBundle(pair.assetBundleName, pair.fullPath, objectType);

    public object? LoadAssetFromBundle(string bundleName, string assetPath, Type? assetType, bool allowSyncLoad = true)
    {
        if (AssetBundleLocalStorage.IsKnownBundle(bundleName))
            return GetBundle(bundleName, allowSyncLoad) is { } bundle ? bundle.Load(PathIn(bundle, assetPath), assetType) : null;
        DebugConsole.Log($"Trying to load asset from an unknown bundle [{bundleName}:{assetPath}]", LogLevel.Error);
        return null;
    }

    /// <inheritdoc cref="LoadAssetFromBundleAsync(string, string, Type?)"/>
    public IEnumerator LoadAssetFromBundleAsync(PathAndBundleNamePair pair, Type? assetType = null) =>
        LoadAssetFromBundleAsync(pair.assetBundleName, pair.fullPath, assetType);

    /// <summary>Loads an asset. The coroutine's last value is the asset, or null.</summary>
    public IEnumerator LoadAssetFromBundleAsync(string bundleName, string assetPath, Type? assetType = null)
    {
        var isKnown = AssetBundleLocalStorage.IsKnownBundle(bundleName);
        ResourceLoad<object>? load = null;
        while (isKnown)
        {
            yield return Opening(bundleName);
            if (GetLoadedBundle(bundleName) is not { } bundle) break;
            yield return load = bundle.LoadLater(PathIn(bundle, assetPath), assetType);
            if (Life.Alive(bundle)) break;          // otherwise a scene change has closed or replaced it meanwhile
        }
        yield return load?.Asset;
    }

    /// <param name="name">File name with extension. Without the bundle of loose resources, built-in ones are searched.</param>
    public object? LoadResource(string name) => GetBundle(RESOURCE_BUNDLE_NAME) is { } bundle
        ? bundle.Load($"{RESOURCE_FOLDER_PATH}/{name}")
        : Resources.Load<object>(Path.ChangeExtension(name, null));

    /// <summary>
    /// The asset's path in this variant. Paths contain the variant's name, as in "close_hd.png", but the given one may be for any variant.
    /// </summary>
    static string PathIn(Bundle bundle, string path)
    {
        if (GetVariantName(bundle.Name) is not { Length: > 0 } variant) return path;
        var own = path.Replace($"_{AssetBundleChooser.HD}", $"_{variant}").Replace($"_{AssetBundleChooser.MD}", $"_{variant}");
        return bundle.Paths.Contains(own) ? own : path;
    }
}
