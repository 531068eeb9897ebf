using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.App;

/// <summary>Tells when the player leaves the game and comes back. What is not on disk by then is saved: the game may never go on.</summary>
public sealed class VornelAppPauseEvents : Component, IAppPauseEvents
{
    public event Action<bool>? PauseChanged;

    /// <summary>One for the whole game, on an object that outlives scenes.</summary>
    public static VornelAppPauseEvents Create()
    {
        var events = new VornelAppPauseEvents();
        var home = new SceneObject("AppPause") { events };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        return events;
    }

    protected override void Paused(bool paused)
    {
        if (paused) Preferences.Save();
        Events.Tell(PauseChanged, paused);
    }

    protected override void Focused(bool focused)
    {
        if (!focused) Preferences.Save();
    }
}
