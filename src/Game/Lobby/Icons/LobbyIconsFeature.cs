using static Spindrift.Lobby.LobbyIconContainerManager;

namespace Spindrift.Lobby;

/// <summary>Adds a panel for the buttons of features to each side of the lobby, below the fixed buttons.</summary>
sealed class LobbyIconsFeature : Feature
{
    /// <summary>How many icons fit into a panel. More than can be seen at once, since an icon whose time is over keeps its place.</summary>
    const int Capacity = 8;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
        [("lobby-icons", LobbyIconsScene.Build), ("lobby-elements", ElementsScene.Build)];

    public override void AddTo(LobbyLayers lobby) => lobby.Flow.Add(Furnish(lobby.Side(LobbySide.Left), lobby.Side(LobbySide.Right)));

    /// <summary>The right side fills first: the left one has more fixed buttons.</summary>
    internal static LobbyIconContainerManager Furnish(SceneObject left, SceneObject right) =>
        new() { panels = [PanelIn(right, Panel.right, PanelItemLocation.Right), PanelIn(left, Panel.left, PanelItemLocation.Left)] };

    static LobbyIconPanel PanelIn(SceneObject column, Panel position, PanelItemLocation edge)
    {
        var panel = new LobbyIconPanel { position = position, panelCapacity = Capacity };
        column.Add(panel.In(Box.Across()).With(new Column { Spacing = LobbyLayers.SideGap }).Named("Icons").OnPanel(edge));
        return panel;
    }
}
