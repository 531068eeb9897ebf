/*
 * Lets subscribers follow pause changes, each passed to them as one bool.
 */
namespace Spindrift.Gameplay;

public interface IAppPauseEvents
{
    event Action<bool> PauseChanged;
}
