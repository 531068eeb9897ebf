namespace Spindrift.PublisherSdk;

/// <summary>Reports a few levels, each under a name of its own and the first time that it is won.</summary>
/// <param name="settings">Without them every level is one.</param>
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
