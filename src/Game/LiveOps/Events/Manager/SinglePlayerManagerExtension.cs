namespace Spindrift.LiveOps;

/// <summary>Base of the rules by which events start.</summary>
public abstract class SinglePlayerManagerExtension : Component
{
    protected SinglePlayerEventManager manager = null!;
    protected SinglePlayerEventsCalendar calendar = null!;

    /// <summary>Starts an event that is ready, with the end of its run.</summary>
    protected Action<BaseSinglePlayerEvent, DateTime> activation = null!;

    /// <summary>Called once; add events to the manager here.</summary>
    public virtual void Init(
        SinglePlayerEventManager manager, SinglePlayerEventsCalendar calendar, Action<BaseSinglePlayerEvent, DateTime> activation) =>
        (this.manager, this.calendar, this.activation) = (manager, calendar, activation);

    public abstract void TryActivateEvents();
}

/// <summary>Starts events by the periods of the calendar. Events without a group are ignored.</summary>
public sealed class SinglePlayerManagerCalendarExtension : SinglePlayerManagerExtension
{
    public List<BaseSinglePlayerEventGroup> eventGroups = [];

    public override void Init(
        SinglePlayerEventManager manager, SinglePlayerEventsCalendar calendar, Action<BaseSinglePlayerEvent, DateTime> activation)
    {
        base.Init(manager, calendar, activation);
        foreach (var group in eventGroups)
        {
            foreach (var member in group.Events)
            {
                member.eventGroup = group;
                manager.AddEvent(member);
            }
        }
    }

    public override void TryActivateEvents()
    {
        var active = calendar.GetActiveEvents();
        foreach (var name in calendar.ForceDeactivateEventInfos) active.Remove(name);       // a stopped event must not block its group
        foreach (var (name, end) in active)
        {
            if (manager.GetEventByName(name) is { IsActive: false, eventGroup: { } group } due && group.CheckPriorityInGroup(due, active))
                activation(due, end);
        }
    }
}

/// <summary>Starts events once the player's level is above that of their entry.</summary>
public sealed class SinglePlayerManagerLevelsExtension : SinglePlayerManagerExtension
{
    public override void TryActivateEvents()
    {
        foreach (var entry in calendar.LevelEventsInfos)
        {
            if (manager.GetEventByName(entry.name) is not { } due) continue;
            due.LevelShowFrom = entry.level;
            if (entry.duration > 0 && due.eventGroup?.CheckPriorityInGroup(due) == true)
                activation(due, DateTimeProvider.Now.AddSeconds(entry.duration));
        }
    }
}
