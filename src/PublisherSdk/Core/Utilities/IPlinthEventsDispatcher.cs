/*
 * Passes the component callbacks for pause, focus and destruction on as events, and feeds pauses
 * to AppState. Focus does not touch AppState, so a window that is merely unfocused still counts as
 * foreground.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Pause and focus events for classes that are not components.</summary>
public interface IPlinthEventsDispatcher
{
    event Action<bool>? OnFocus;

    event Action<bool>? OnPause;

    event Action? OnDispatcherDestroy;

    bool IsPaused { get; }

    bool IsFocused { get; }
}

sealed class PlinthEventsDispatcher : Component, IPlinthEventsDispatcher
{
    public event Action<bool>? OnFocus;

    public event Action<bool>? OnPause;

    public event Action? OnDispatcherDestroy;

    public bool IsPaused => Game.IsPaused;

    public bool IsFocused => Game.HasFocus;

    public bool IsInFront => IsFocused && !IsPaused;

    /// <summary>How often the game was paused or lost focus.</summary>
    public int Leavings { get; private set; }

    protected override void Wake() => AppState.Initialize();

    protected override void Paused(bool paused)
    {
        // Focused counts too, so a departure that both pauses the game and takes its focus adds
        // two.
        if (paused) Leavings++;
        // Comes before the event, so OnPause listeners find AppState up to date.
        AppState.Set(isInBackground: paused);
        Events.Tell(OnPause, paused);
    }

    protected override void Focused(bool focused)
    {
        if (!focused) Leavings++;
        Events.Tell(OnFocus, focused);
    }

    protected override void Destroyed() => Events.Tell(OnDispatcherDestroy);
}
