namespace Spindrift.Framework;

/// <summary>Gives the lobby the controller of its edges, and the black-out that tutorials lay over them.</summary>
public sealed class PanelsFeature : Feature
{
    public override void Declare(Scenes scenes) => Bundled.Add(RectangleBlackOutController.Link, RectangleBlackOutController.Build);

    public override void AddTo(LobbyLayers lobby) => lobby.Frame.With(new UIPanelItemsController()).With(new RectangleBlackOutCreator());
}
