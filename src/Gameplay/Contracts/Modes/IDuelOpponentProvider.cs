/*
 * Supplies the opponent for a duel; the caller passes no criteria for the choice.
 */
namespace Spindrift.Gameplay;

public interface IDuelOpponentProvider
{
    DuelOpponent PickOpponent();
}
