namespace Spindrift.Meta;

/// <summary>The lobby's way to the chests, marked while the keys suffice for the best one.</summary>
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
