/*
 * Supplies the inherited CreatePopup with trees loaded through the popup list's links. Start runs
 * Preload, which shares two collections with LoadAsset: finished trees, and names whose loading is
 * still pending. LoadAsset waits for a pending name, then uses the finished tree or loads a new
 * one.
 */
namespace Spindrift.Framework;

/// <summary>Creates the popups of a <see cref="PopupsList"/>, each from its bundle.</summary>
public class AssetBundlePopupFactory : ResourcesPopupFactory
{
    public PopupsList popupsList = PopupsList.Current;

    /// <summary>Popups to create in advance when the factory starts, one after the other.</summary>
    public string[] preloadedPopups = [];

    readonly Dictionary<string, object?> _preloaded = [];
    readonly HashSet<string> _preloading = [];

    public override PopupsList.PopupShowParameters GetPopupShowParameters(string popupName) =>
        popupsList.GetInfoByName(popupName, safe: false).showParameters;

    public override bool IsPopupExist(string popupName) => popupsList.IsPopupExist(popupName);

    public override bool IsAbleToCreate(string popupName) =>
        IsPopupExist(popupName) && popupsList.GetInfoByName(popupName, safe: true).link.assetBundleName is var bundle
        && (bundle == "" || CommonAssetBundleManager.Instance?.ExistsCurrentOrIncludedBundle(bundle) == true);

    protected override void Start() => Run(Preload());

    protected override IEnumerator LoadAsset(string popupBlueprintName)
    {
        while (_preloading.Contains(popupBlueprintName)) yield return null;
        // Removing the tree means it is handed out once; the next opening loads another. A preload
        // that gave null is tried again here.
        yield return _preloaded.Remove(popupBlueprintName, out var tree) && tree != null ? tree : Load(popupBlueprintName);
    }

    IEnumerator Load(string name)
    {
        var link = popupsList.GetInfoByName(name, safe: true).link;
        // Without a bundle or a bundle manager, the link's path is loaded from the built-in
        // resources.
        return link.assetBundleName != "" && CommonAssetBundleManager.Instance is { } bundles
            ? bundles.LoadAssetFromBundleAsync(link)
            : base.LoadAsset(link.fullPath);
    }

    IEnumerator Preload()
    {
        // Marked together before the first load, so a request for a later name waits its turn
        // instead of loading a second tree.
        _preloading.UnionWith(preloadedPopups);
        try
        {
            foreach (var name in preloadedPopups)
            {
                var load = new CoroutineWithData(this, Load(name));
                yield return load.coroutine;
                // Stored before the name is unmarked, so that a waiting LoadAsset finds it.
                _preloaded[name] = load.result;
                _preloading.Remove(name);
            }
        }
        finally
        {
            // Needed if a load throws: a name left here would keep LoadAsset waiting forever.
            _preloading.Clear();
        }
    }
}
