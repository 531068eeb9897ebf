/*
 * Defines the immutable data that DailyQuestTelemetry passes to its listeners. Each kind of event
 * has its own type, because listeners are registered by type alone.
 */
namespace Spindrift.LiveOps;

public sealed record QuestAssignedEvent(string questId, string difficulty, string layer, string dayId);

/// <summary>Progress of a quest. A struct, since a run raises hundreds.</summary>
public readonly record struct QuestProgressEvent(string questId, int currentValue, int targetValue, string eventType);

/// <summary>
/// Carries no progress values; the analytics sender drops a quest's held progress when this
/// arrives.
/// </summary>
public sealed record QuestCompletedEvent(string questId, double timeToCompleteSec);

/// <summary>
/// A null reward is allowed, unlike in the other events with a reward.
/// </summary>
public sealed record QuestClaimedEvent(string questId, string? reward, int dailyPoints);

public sealed record QuestRerolledEvent(string questIdOut, string questIdIn, string source);

public sealed record QuestDisabledEvent(string questId, string reason);

public sealed record DailyPointsThresholdClaimedEvent(int threshold, string reward, float streakMultiplier);

public sealed record DailyFullClearEvent(string dayId, double timeTotalSec);

public sealed record LoginDayClaimedEvent(int cycleDay, string reward, int streakDays);

public sealed record LoginStreakBrokenEvent(int streakLenBefore);

public sealed record FreePickupClaimedEvent(bool doubledByAd, int amount);

public sealed record NotificationScheduledEvent(string type, string source);

public sealed record NotificationOpenedEvent(string type, string source);
