namespace Spindrift.LiveOps;

/// <summary>One rule by which events begin.</summary>
public abstract class SinglePlayerManagerExtension : Component
{
    protected SinglePlayerEventManager manager = null!;
    protected SinglePlayerEventsCalendar calendar = null!;

    /// <summary>Starts an event, if it is ready, with the end of its run.</summary>
    protected Action<BaseSinglePlayerEvent, DateTime> activation = null!;

    /// <summary>The moment to give the manager events.</summary>
    public virtual void Init(
        SinglePlayerEventManager manager, SinglePlayerEventsCalendar calendar, Action<BaseSinglePlayerEvent, DateTime> activation) =>
        (this.manager, this.calendar, this.activation) = (manager, calendar, activation);

    public abstract void TryActivateEvents();
}

/// <summary>By the windows of the calendar. It passes over an event that stands in no group.</summary>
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
        foreach (var (name, end) in active)
        {
            if (manager.GetEventByName(name) is { IsActive: false, eventGroup: { } group } due && group.CheckPriorityInGroup(due, active))
                activation(due, end);
        }
    }
}

/// <summary>By the player's level, which has to be above the entry's.</summary>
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
