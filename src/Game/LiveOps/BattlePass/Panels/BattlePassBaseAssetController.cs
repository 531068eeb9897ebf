/*
 * Enable makes the choice each time the object is switched on: with no event, or if
 * CancelAssetLoad objects, the panel is hidden; a panel loaded earlier is shown again; otherwise
 * LoadPanel fetches it. Subclasses name the asset and pass the event to the new panel in
 * InitAsset.
 */
namespace Spindrift.LiveOps;

/// <summary>Loads a battle pass panel into another screen, for a player who has seen the ladder and has no golden ticket.</summary>
public abstract class BattlePassBaseAssetController : Component
{
    /// <summary>Parent of the panel; null for the controller's own object.</summary>
    public SceneObject? container;

    /// <summary>Switched on while the panel is loaded.</summary>
    public OnOffObjects onOffObjects = new();

    public SceneObject? loadedObject { get; private set; }

    protected abstract PathAndBundleNamePair battlePassAsset { get; }

    protected virtual bool CancelAssetLoad(BattlePassEvent pass) => !pass.CanBuyGoldStatus;

    protected abstract void InitAsset(SceneObject loaded, BattlePassEvent pass);

    protected override void Enable()
    {
        var pass = Resolver.Find<BattlePassEvent>();
        if (pass is null || CancelAssetLoad(pass)) Show(false);
        else if (loadedObject != null) Show(true);
        else Run(LoadPanel(pass));
    }

    IEnumerator LoadPanel(BattlePassEvent pass)
    {
        var asset = new AssetReference(battlePassAsset);
        // Without its bundle the load is skipped, and the check below then switches the whole
        // object off.
        if (asset.RequiredBundleExists) yield return asset.LoadAssetAsyncCoroutine();
        if (!asset.IsLoaded || asset.Asset is not SceneObject panel)
        {
            Object.ActiveSelf = false;
            yield break;
        }

        (container ?? Object).Add(loadedObject = panel);
        // From here loadedObject is set, so a later Enable shows the panel again without loading
        // it or calling InitAsset.
        Show(true);
        InitAsset(panel, pass);
    }

    void Show(bool isShown)
    {
        onOffObjects.SetStatus(isShown);
        // Before the first load there is no panel, and only onOffObjects is switched.
        loadedObject?.ActiveSelf = isShown;
    }
}

public sealed class BattlePassInshopController : BattlePassBaseAssetController
{
    protected override PathAndBundleNamePair battlePassAsset => BattlePassShopPack.Link;

    protected override void InitAsset(SceneObject loaded, BattlePassEvent pass) => loaded.InjectEvent(pass);
}

public sealed class BattlePassPreloseViewController : BattlePassBaseAssetController
{
    protected override PathAndBundleNamePair battlePassAsset => BattlePassEventMovesEndPopup.PanelLink;

    /// <summary>
    /// The panel is placed in a screen and not opened as a popup, so its numbers are filled in by
    /// this call.
    /// </summary>
    protected override void InitAsset(SceneObject loaded, BattlePassEvent pass) =>
        loaded.Get<SinglePlayerEventStartPopup>()?.ObjectiveInit(pass);
}
