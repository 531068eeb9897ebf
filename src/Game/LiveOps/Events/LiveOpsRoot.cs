namespace Spindrift.LiveOps;

/// <summary>
/// Where events live. They count wins and run out while a level is played, so they outlive the scenes; their icons and popups belong
/// to the lobby and are handed their event each time. A feature brings its own in <see cref="Feature.Install"/>.
/// </summary>
public sealed class LiveOpsRoot
{
    readonly SinglePlayerManagerCalendarExtension _calendar = new();

    internal LiveOpsRoot()
    {
        var chains = new SinglePlayerEventManagerChainsController { template = static () => new SimpleSinglePlayerEvent() };
        var levels = new SinglePlayerManagerLevelsExtension();
        Manager = new SinglePlayerEventManager { extensions = [_calendar, levels, chains] };
        Previews = new SinglePlayerEventPreviewManager(Manager);
        Object = new SceneObject("LiveOps") { Manager, Previews, _calendar, levels, chains };
        Services.Home.Add(Object);
    }

    public SceneObject Object { get; }

    public SinglePlayerEventManager Manager { get; }

    public SinglePlayerEventPreviewManager Previews { get; }

    /// <summary>Gives the calendar an event. Of one group only one runs at a time, and who came first has the first claim.</summary>
    /// <returns>The event's object, on which its helpers may live too.</returns>
    public SceneObject Add(string name, BaseSinglePlayerEvent added, string group)
    {
        if (_calendar.eventGroups.Find(known => known.Name == group) is not { } joined)
        {
            _calendar.eventGroups.Add(joined = new BaseSinglePlayerEventGroup { groupPrefPrefix = group });
            Object.Add(joined);
        }
        joined.events = [.. joined.events, added];

        var home = new SceneObject(name) { added };
        Object.Add(home);
        return home;
    }
}
