namespace Spindrift.Lobby;

/// <summary>A panel with room for so many icons, hidden ones included.</summary>
public sealed class LobbyIconPanel : AbstractLobbyIconPanel
{
    public int panelCapacity = 4;

    /// <summary>The containers stand in its content; without one in <see cref="content"/>, or else on the panel's own object.</summary>
    public ScrollView? scrollRect;

    public SceneObject? content;

    public int Count => wrappers.Count;

    public int Capacity => panelCapacity;

    public override bool CanAddIcon => Count < panelCapacity;

    protected override SceneObject WrappersParent => scrollRect?.Content ?? content ?? Object;
}
