/*
 * Turns a named resource into an inactive popup below a parent. CreatePopup follows LoadAsset,
 * which derived classes can replace, then checks the result and attaches it through Instantiate.
 * Load faults and exceptions while attaching are logged and lead to the failure callback.
 */
namespace Spindrift.Framework;

/// <summary>Creates built-in popups from the <see cref="Resources"/>.</summary>
public class ResourcesPopupFactory : AbstractPopupFactory
{
    public override IEnumerator CreatePopup(
        string popupBlueprintName, SceneObject? parent, Action<Popup> onPopupSuccessCreatedCallback,
        Action<string> onPopupFailedCreatedCallback, float instantiateDelay)
    {
        var scenes = Game.Current.Scenes;
        // Taken before loading, so loading time counts towards the delay: with a delay of 0.5 and
        // a load of 0.3 seconds, about 0.2 remain. A failed load does not wait.
        var (startLevel, due) = (scenes.Active, Time.Real + instantiateDelay);
        var load = new Witness();
        yield return load.Follow(LoadAsset(popupBlueprintName));
        if (load.Fault is { } fault) Log.Exception(fault, this);
        var loaded = load.Fault is null ? load.Last : null;
        while (loaded is SceneObject && Time.Real < due) yield return null;

        var popup = (loaded as SceneObject)?.Get<Popup>();
        // The first matching problem is reported. Instantiate comes last because it changes the
        // scene tree, which must not happen after a scene change or without a living parent.
        var trouble = scenes.Active != startLevel ? $"startLevel != currentLevel, startLevel = {startLevel} currentLevel = {scenes.Active}"
            : loaded is null ? $"can not load popup blueprint {popupBlueprintName}"
            : loaded is not SceneObject ? $"loaded object is not SceneNode {popupBlueprintName}"
            : popup is null || !Life.Alive(parent) ? $"blueprint or parent is null {popupBlueprintName}"
            : !Instantiate(popup, parent) ? $"can not instantiate popup object {popupBlueprintName}"
            : null;
        if (trouble is null)
        {
            onPopupSuccessCreatedCallback(popup!);
            yield break;
        }
        Log.Error(trouble, this);
        onPopupFailedCreatedCallback(popupBlueprintName);
    }

    /// <summary>Loads a popup. The coroutine's last value is a new scene tree, or null.</summary>
    protected virtual IEnumerator LoadAsset(string popupBlueprintName)
    {
        yield return Resources.Load<object>(popupBlueprintName);
    }

    bool Instantiate(Popup popup, SceneObject parent)
    {
        try
        {
            // Deactivated before it is added, so the popup joins the parent's tree inactive.
            popup.Object.ActiveSelf = false;
            popup.Prepare();
            parent.Add(popup.Object);
            return true;
        }
        catch (Exception e)
        {
            // The exception becomes a result, so that CreatePopup still reaches its failure
            // callback.
            Log.Exception(e, this);
            return false;
        }
    }
}
