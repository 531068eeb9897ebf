namespace Spindrift.DebugTools;

/// <summary>Shows the panel and creates it if this scene has none yet.</summary>
public class DebugToolsActivator : BaseDebugComponent
{
    public AssetReference? link;

    public void ActivateTools()
    {
        if (link is null or { IsEmpty: true }) Say("Не проброшен Blueprint. Сорян.");
        else if (!link.RequiredBundleExists) Say($"А где бандл {link.PathToAsset!.assetBundleName}?");
        else if (debugToolsManager is { } panel) panel.Show();
        else if (link.IsLoaded) Activate();
        else if (!link.IsAsyncLoadingInProgress) Run(LoadAndActivate());
    }

    /// <summary>
    /// Finds the canvas on a layer, or else the one whose camera draws that layer last. Null stands for the scene's root.
    /// </summary>
    public virtual SceneObject? FindParent(int layer)
    {
        var showing = Find.All<Canvas>().FindAll(canvas => canvas.Camera?.Draws(layer) == true);
        return (showing.Find(canvas => canvas.Object.Layer == layer) ?? showing.MaxBy(static canvas => canvas.Camera!.Order))?.Object;
    }

    IEnumerator LoadAndActivate()
    {
        yield return link!.LoadAssetAsyncCoroutine();
        Activate();
    }

    void Activate()
    {
        if (link!.Instantiate() is not { } panel)
        {
            Say("Прокинь SceneNode.");
            return;
        }
        (FindParent(panel.Layer) ?? Game.Root).Add(panel);
        panel.Get<DebugToolsManager>()!.ActivateTools();
    }
}
