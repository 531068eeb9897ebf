using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Tells when the player leaves the game and comes back. Found by its class when it stands on the registry's own object.</summary>
public sealed class AppStateListener : Component
{
    /// <summary>True when the game stands still from now on, false when it goes on.</summary>
    public event Action<bool>? onApplicationPauseEvent;

    public event Action<bool>? onApplicationFocusEvent;

    /// <summary>A desktop ends the game without a pause.</summary>
    public event Action? onApplicationQuitEvent;

    public void RaisePause(bool isPause) => Events.Tell(onApplicationPauseEvent, isPause);

    protected override void Paused(bool paused) => RaisePause(paused);

    protected override void Focused(bool focused) => Events.Tell(onApplicationFocusEvent, focused);

    protected override void Quitting() => Events.Tell(onApplicationQuitEvent);
}
