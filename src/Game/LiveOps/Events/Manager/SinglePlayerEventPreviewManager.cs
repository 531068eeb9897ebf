/*
 * Decides whether the lobby should announce an event that is not yet ready to start.
 * EventNeedPreview combines the preview settings, the calendar's lists and the priority in the
 * event's group, and one failed condition is enough to refuse. The smaller methods answer parts of
 * that question or give the end time for a countdown.
 */
namespace Spindrift.LiveOps;

/// <summary>Settings by which the lobby announces an event before the player may take part.</summary>
public class SinglePlayerEventPreview
{
    public string eventName = "";

    /// <summary>The event is announced to players above this level.</summary>
    public int levelStartFrom;

    /// <summary>
    /// The comparison is strict: with levelStartFrom 10, a player at level 10 sees nothing and one
    /// at level 11 gets the announcement.
    /// </summary>
    public virtual bool NeedToShow => levelStartFrom < Resolver.Need<ILevelManager>().GetUserLevel();
}

/// <summary>Decides which events are announced.</summary>
public sealed class SinglePlayerEventPreviewManager(SinglePlayerEventManager eventManager) : Component
{
    public List<SinglePlayerEventPreview> eventPreviews = [];

    SinglePlayerEventsCalendar Calendar => eventManager.Calendar;

    public bool EventNeedPreview(BaseSinglePlayerEvent? candidate) =>
        candidate != null
        && eventPreviews.Find(preview => preview.eventName == candidate.Name) is { NeedToShow: true }
        && !candidate.IsReadyToActivate
        && !Calendar.ForceDeactivateEventInfos.Contains(candidate.Name)
        && (IsCalendarEvent(candidate.Name) || IsLevelOrChainEvent(candidate.Name))
        && CheckEventPriorityInGroup(candidate);

    public bool IsCalendarEvent(string name) => Calendar.GetActiveEvents().ContainsKey(name);

    public bool IsLevelOrChainEvent(string name) => Calendar.LevelEventsInfos.Concat(Calendar.ChainInfos).Any(entry => entry.name == name);

    /// <summary>
    /// A name without an active period gives the default DateTime, so check IsCalendarEvent first.
    /// </summary>
    public DateTime GetEventEndDT(string name) => Calendar.GetActiveEvents().GetValueOrDefault(name);

    /// <summary>
    /// Without a group the result is false, so such an event gets no preview.
    /// </summary>
    public bool CheckEventPriorityInGroup(BaseSinglePlayerEvent candidate) => candidate.eventGroup?.CheckPriorityInGroup(candidate) == true;
}
