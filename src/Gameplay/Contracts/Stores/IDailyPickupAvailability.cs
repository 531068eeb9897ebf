/*
 * Tells whether the daily pickup is available; Changed carries no value, so listeners read
 * IsAvailable again.
 */
namespace Spindrift.Gameplay;

public interface IDailyPickupAvailability
{
    bool IsAvailable { get; }

    event Action Changed;
}
