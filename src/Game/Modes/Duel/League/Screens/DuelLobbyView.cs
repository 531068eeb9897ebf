/*
 * Puts the duel's button on the left side of the lobby and keeps its ticket count current. AddTo
 * builds the view and attaches it to the placed button; Wake then ties Refresh to the ticket
 * currency.
 */
namespace Spindrift.Modes;

/// <summary>The duel's button in the lobby, with the player's tickets. Without a ticket it is dim, but still works.</summary>
public sealed class DuelLobbyView : Component
{
    const float DisabledAlpha = 0.6f;

    readonly SideButton _button = new(Icons.Duel, "", Open);
    readonly CanvasGroup _group = new();

    public static void Open()
    {
        // With a popup factory registered, the league window opens on its day tab; without one,
        // the search for a rival starts at once and needs a launcher.
        if (Resolver.Find<DuelTablePopupFactory>() is { } factory) factory.ShowMain(InfiniteTab.Day);
        else Resolver.Need<IDuelLauncher>().BeginSearch();
    }

    internal static void AddTo(LobbyLayers lobby)
    {
        var view = new DuelLobbyView();
        var place = lobby.AddSideButton(LobbySide.Left, order: 5, view._button, "Duel").Key("duel_table_title").With(view);
        // The group sits on the button's own object, so one alpha value dims all its parts.
        place.Add(view._group);
    }

    protected override void Wake() => this.Follow(Refresh).Currency(DuelEconomy.TicketKey);

    void Refresh()
    {
        var variables = Resolver.Need<IGlobalVariables>();
        var (tickets, canAfford) = (DuelEconomy.Tickets(variables), DuelEconomy.CanEnter(variables));
        _button.Timer = $"<sprite name=\"{Icons.TicketDuel}\"> " + (canAfford ? $"{tickets}" : $"<color=#FF6A6A>{tickets}</color>");
        (_group.Alpha, _button.Notice) = canAfford ? (1, "") : (DisabledAlpha, "!");
    }
}
