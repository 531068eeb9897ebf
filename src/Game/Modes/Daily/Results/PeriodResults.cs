namespace Spindrift.Modes;

/// <summary>A day or a week that is over and has no place yet.</summary>
public sealed class InfinitePeriodResult
{
    public string periodKey = "";
    public int best;
}

/// <summary>How a day has ended, and what has become of its reward.</summary>
public sealed class InfiniteDayResult
{
    public string dayKey = "";
    public int best;

    /// <summary>0 for none.</summary>
    public int place;

    /// <summary>Among the place rewards as they were then.</summary>
    public int rewardIndex = -1;
    public bool online, shown, claimed;
    public int grantedKeys, grantedDuelTickets, replacedDungeonTickets, replacedDuelTickets;

    public bool HasReward => rewardIndex >= 0;

    public bool IsClaimable => HasReward && !claimed;
}

/// <summary>Weeks have a place, but no reward.</summary>
public sealed class InfiniteWeekResult
{
    public string weekKey = "";
    public int best, place;
    public bool online;
}
