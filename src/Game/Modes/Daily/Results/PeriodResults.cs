namespace Spindrift.Modes;

/// <summary>A finished day or week whose place is not yet known.</summary>
public sealed class InfinitePeriodResult
{
    public string periodKey = "";
    public int best;
}

/// <summary>The result of a day, and the state of its reward.</summary>
public sealed class InfiniteDayResult
{
    public string dayKey = "";
    public int best;

    /// <summary>The final place; 0 if there is none.</summary>
    public int place;

    /// <summary>Index of the reward in the settings of that time.</summary>
    public int rewardIndex = -1;
    public bool online, shown, claimed;
    public int grantedKeys, grantedDuelTickets, replacedDungeonTickets, replacedDuelTickets;

    public bool HasReward => rewardIndex >= 0;

    public bool IsClaimable => HasReward && !claimed;
}

/// <summary>The result of a week. Weeks have a place but no reward.</summary>
public sealed class InfiniteWeekResult
{
    public string weekKey = "";
    public int best, place;
    public bool online;
}
