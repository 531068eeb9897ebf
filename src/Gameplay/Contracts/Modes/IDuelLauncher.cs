/*
 * Covers a duel from its entry tickets and fee through the search for an opponent to the start or
 * a rematch.
 */
namespace Spindrift.Gameplay;

public interface IDuelLauncher
{
    bool CanAfford { get; }

    int EntryTickets { get; }

    void OpenTicketShop();

    void BeginSearch();

    void BeginRematch(DuelOpponent opponent);

    void ChargeEntryFee();

    void StartDuel(DuelOpponent opponent);

    bool CanStartDuel { get; }
}
