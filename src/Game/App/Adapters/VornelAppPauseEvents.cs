namespace Spindrift.App;

/// <summary>Reports when the game is paused and resumed. Progress is also saved when another window gets the focus.</summary>
public sealed class VornelAppPauseEvents : IAppPauseEvents
{
    public VornelAppPauseEvents(AppStateListener app)
    {
        app.onApplicationPauseEvent += paused => Events.Tell(PauseChanged, paused);
        app.onApplicationFocusEvent += focused =>
        {
            if (!focused) Saving.Soon();
        };
    }

    public event Action<bool>? PauseChanged;
}
