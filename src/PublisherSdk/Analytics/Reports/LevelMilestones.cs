namespace Spindrift.PublisherSdk;

/// <summary>Reports selected levels when they are won for the first time, each as an event with its own name.</summary>
/// <param name="settings">Which levels to report; null means every level.</param>
public sealed class LevelMilestones(IAnalytics analytics, IGameEventsAnalyticsService hub, EventsSequenceLogicSettings? settings)
    : IGameEventsAnalytics
{
    public const string EventName = "af_level_achieved";

    public void NotifyLevelCompleted(int level, string? levelId, bool completed, IReadOnlyDictionary<string, object>? data)
    {
        var isNew = hub.IsLegacyEventSystemEnabled || level > hub.LastNotifiedLevelCompleteValue;
        if (completed && isNew && settings?.IsShouldNotify(level) != false) analytics.SendEvent($"{EventName}{level}", data);
    }
}
