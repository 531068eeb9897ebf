namespace Spindrift.App;

/// <summary>Tells when the player leaves the game and comes back. What is not on disk by then is saved: the game may never go on.</summary>
public sealed class VornelAppPauseEvents : IAppPauseEvents
{
    public VornelAppPauseEvents(AppStateListener app)
    {
        app.onApplicationPauseEvent += paused =>
        {
            if (paused) Preferences.Save();
            Events.Tell(PauseChanged, paused);
        };
        app.onApplicationFocusEvent += focused =>
        {
            if (!focused) Preferences.Save();
        };
    }

    public event Action<bool>? PauseChanged;
}
