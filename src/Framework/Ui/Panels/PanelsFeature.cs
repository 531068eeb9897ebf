namespace Spindrift.Framework;

/// <summary>Adds the controller of the lobby's edge items, and the dark overlay for tutorials.</summary>
public sealed class PanelsFeature : Feature
{
    public override void Declare(Scenes scenes) => Bundled.Add(RectangleBlackOutController.Link, RectangleBlackOutController.Build);

    public override void AddTo(LobbyLayers lobby) => lobby.Frame.With(new UIPanelItemsController()).With(new RectangleBlackOutCreator());
}
