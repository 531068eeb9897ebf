namespace Spindrift.Framework;

/// <summary>Lays the black-out right over the items of the panel.</summary>
public sealed class RectangleBlackOutCreator : Component
{
    public AssetReference blackOutBlueprintReference = new(RectangleBlackOutController.Link);

    RectangleBlackOutController? _blackOutController;

    /// <summary>The same one for as long as it lasts. Null when it cannot be made.</summary>
    public RectangleBlackOutController? CreateBlackOut() =>
        _blackOutController = _blackOutController.Live() ?? D.I<RectangleBlackOutController>().Live() ?? Create();

    RectangleBlackOutController? Create()
    {
        var panel = Resolver.Need<UIPanelItemsController>().Object;
        var made = blackOutBlueprintReference.Instantiate();
        if (made?.Get<RectangleBlackOutController>() is not { } controller)
        {
            DebugConsole.Log(made is null
                ? "Failed to load RectangleBlackOut blueprint"
                : "Loaded RectangleBlackOut doesnt have BlackOut controller");
            return null;
        }
        // Beside a panel that is a canvas of its own, only the order of canvases counts.
        if (panel.Get<Canvas>() is { } canvas && made.Get<Canvas>() is null) made.Add(new Canvas { Order = canvas.Order + 1 });
        panel.Parent!.Add(made);
        made.SiblingIndex = panel.SiblingIndex + 1;
        return controller;
    }
}
