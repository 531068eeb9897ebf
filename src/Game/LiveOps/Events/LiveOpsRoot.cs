namespace Spindrift.LiveOps;

/// <summary>
/// Holds the events. They count wins and run out during levels, so they outlive scenes; their icons and popups belong to the lobby and
/// receive their event each time. Features add their events in <see cref="Feature.Install"/>.
/// </summary>
public sealed class LiveOpsRoot
{
    readonly SinglePlayerManagerCalendarExtension _calendar = new();

    internal LiveOpsRoot()
    {
        var chains = new SinglePlayerEventManagerChainsController { template = static () => new CascadeSinglePlayerEvent() };
        var levels = new SinglePlayerManagerLevelsExtension();
        Manager = new SinglePlayerEventManager { extensions = [_calendar, levels, chains] };
        Previews = new SinglePlayerEventPreviewManager(Manager);
        Object = new SceneObject("LiveOps") { Manager, Previews, _calendar, levels, chains };
        Services.Home.Add(Object);
    }

    public SceneObject Object { get; }

    public SinglePlayerEventManager Manager { get; }

    public SinglePlayerEventPreviewManager Previews { get; }

    /// <summary>Adds an event. Of one group only one runs at a time, and those added first have priority.</summary>
    /// <returns>The event's object, which may also hold its helper components.</returns>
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
