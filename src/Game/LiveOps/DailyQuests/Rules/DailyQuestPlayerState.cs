namespace Spindrift.LiveOps;

/// <summary>All that is stored of quests, calendar and pickup. Its instants are local times with their offset, despite the names.</summary>
public sealed class DailyQuestPlayerState
{
    public DailyQuestDayState? currentDay;
    public LoginCalendarState loginCalendar = new();
    public DailyPickupState dailyPickup = new();
    public TemplateCooldown[] cooldowns = [];
    public string lastTrustedSyncUtc = "";
}

public sealed class DailyQuestDayState
{
    /// <summary>The local date, as "yyyy-MM-dd".</summary>
    public string dayId = "";

    public DailyQuestInstance[] quests = [];

    /// <summary>Of the quests that the day began with: a reroll does not move the chests.</summary>
    public int totalDailyPoints;

    public int claimedDailyPoints;
    public int[] claimedThresholds = [];
    public int freeRerollsUsed, adRerollsUsed;
    public string generatedAtUtc = "";
}

public sealed class DailyQuestInstance
{
    public string templateId = "";
    public DailyQuestState state;
    public int currentValue, targetValue;
    public string assignedAtUtc = "";
    public bool rewardClaimed;
}

public enum DailyQuestState
{
    Locked = 0,
    Active = 1,
    ReadyToClaim = 2,
    Claimed = 3,
    Expired = 4,
    Disabled = 5,
}

public sealed class LoginCalendarState
{
    public const int Days = 7;

    /// <summary>The day that is claimed next, from 1.</summary>
    public int cycleDay = 1;

    public string lastClaimedAtUtc = "";
    public int streakDays;
}

public sealed class DailyPickupState
{
    public string lastClaimedAtUtc = "";
}

public sealed class TemplateCooldown
{
    public string templateId = "", lastUsedDayId = "";
}
