namespace Spindrift.Meta;

/// <summary>Opens the chests from the lobby. It has a mark while the player has enough keys for the best chest.</summary>
public sealed class KeyChestsButton : Component
{
    public const string Name = "Chests";
    public const int MinCampaignRuns = 2;

    KeyChestsButton(SideButton button) =>
        this.Follow(() => button.Notice = KeyChestsPopup.Owned >= ChestOffer.Epic.Cost ? "!" : "").Currency(Currency.Keys);

    internal static void AddTo(LobbyLayers lobby)
    {
        if (Resolver.Need<IGlobalVariables>().GetCampaignRunsCount() < MinCampaignRuns) return;
        var button = new SideButton(Icons.ChestRare, "", KeyChestsPopup.Show);
        lobby.AddSideButton(LobbySide.Left, order: 2, button, Name).Key("key_chests_caption").With(new KeyChestsButton(button));
    }
}
