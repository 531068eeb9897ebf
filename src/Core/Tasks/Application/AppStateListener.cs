using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Reports when the player leaves the game and comes back. The registry finds it by its class when it is on the registry's own object.
/// </summary>
public sealed class AppStateListener : Component
{
    /// <summary>Raised with true when the game is paused, and with false when it goes on.</summary>
    public event Action<bool>? onApplicationPauseEvent;

    public event Action<bool>? onApplicationFocusEvent;

    /// <summary>Raised when the game ends. On a desktop no pause comes before it.</summary>
    public event Action? onApplicationQuitEvent;

    public void RaisePause(bool isPause) => Events.Tell(onApplicationPauseEvent, isPause);

    protected override void Paused(bool paused) => RaisePause(paused);

    protected override void Focused(bool focused) => Events.Tell(onApplicationFocusEvent, focused);

    protected override void Quitting() => Events.Tell(onApplicationQuitEvent);
}
