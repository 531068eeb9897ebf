namespace Spindrift.Shop;

/// <summary>The lobby's button for the VIP window. It has a mark while something can be claimed.</summary>
public sealed class VipLobbyIcon : Component
{
    public const string Name = "Vip";

    VipLobbyIcon(SideButton button, PrivilegesManager privileges) =>
        this.Follow(() => button.Notice = privileges.HasClaimable ? "!" : "")
            .Event(show => privileges.Changed += show, show => privileges.Changed -= show);

    internal static void AddTo(LobbyLayers lobby, PrivilegesManager privileges)
    {
        var button = new SideButton(Icons.Vip, "", PrivilegesPopup.Show);
        lobby.AddSideButton(LobbySide.Right, 0, button, Name).Key("vip_title").With(new VipLobbyIcon(button, privileges));
    }
}
