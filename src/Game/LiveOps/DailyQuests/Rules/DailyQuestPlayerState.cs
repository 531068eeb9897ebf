namespace Spindrift.LiveOps;

/// <summary>The stored state of quests, calendar and pickup. Despite their names, its instants are local times with their offset.</summary>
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
    /// <summary>The local date as "yyyy-MM-dd".</summary>
    public string dayId = "";

    public DailyQuestInstance[] quests = [];

    /// <summary>Total points of the quests that the day began with. A reroll does not change it, so the chests stay in place.</summary>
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

    /// <summary>The calendar day to be claimed next, from 1.</summary>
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
