namespace Spindrift.App;

/// <summary>Tells when the player leaves the game and comes back. Turning to another window saves, as a pause does.</summary>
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
