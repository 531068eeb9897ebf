namespace Spindrift.Lobby;

/// <summary>A panel with room for a limited number of icons. Hidden ones count too.</summary>
public sealed class LobbyIconPanel : AbstractLobbyIconPanel
{
    public int panelCapacity = 4;

    /// <summary>The view whose content holds the icons. When null, <see cref="content"/> holds them, or else the panel itself.</summary>
    public ScrollView? scrollRect;

    public SceneObject? content;

    public int Count => wrappers.Count;

    public int Capacity => panelCapacity;

    public override bool CanAddIcon => Count < panelCapacity;

    protected override SceneObject WrappersParent => scrollRect?.Content ?? content ?? Object;
}
