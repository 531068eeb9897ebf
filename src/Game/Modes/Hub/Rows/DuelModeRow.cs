/*
 * Shows the duel's ticket balance and current rating, which the base class asks for at each
 * refresh while the mode is visible, and opens the duel's lobby when pressed.
 */
namespace Spindrift.Modes;

public sealed class DuelModeRow : GameModeRow
{
    public override IGameMode Mode => GameModesList.Duel;

    protected override string TitleKey => "modes_duel";

    private protected override ModeLook Look => ModeLook.Duel;

    protected override void RefreshContent()
    {
        SetTickets(DuelEconomy.Tickets(Resolver.Need<IGlobalVariables>()));
        SetStanding("modes_duel_rating", DuelRating.Current);
    }

    protected override string Written(long value) => DuelTableFormat.Rating(value);

    protected override void OnAction() => DuelLobbyView.Open();
}
