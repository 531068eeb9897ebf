namespace Spindrift.Framework;

/// <summary>Adds the dark overlay directly above the panel's items.</summary>
public sealed class RectangleBlackOutCreator : Component
{
    public AssetReference blackOutBlueprintReference = new(RectangleBlackOutController.Link);

    RectangleBlackOutController? _blackOutController;

    /// <summary>Returns the existing overlay, or creates one. Null if that is not possible.</summary>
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
        // If the panel has its own canvas, the overlay needs one with a higher order.
        if (panel.Get<Canvas>() is { } canvas && made.Get<Canvas>() is null) made.Add(new Canvas { Order = canvas.Order + 1 });
        panel.Parent!.Add(made);
        made.SiblingIndex = panel.SiblingIndex + 1;
        return controller;
    }
}
