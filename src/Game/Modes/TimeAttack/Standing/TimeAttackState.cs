/*
 * Holds the saved counters, bests and results, which the shared daily code changes in place
 * through the references in Fields and Runs. Begin resets a period, Raise merges another record
 * into this one, and TurnOwnDay resets what follows the local day. The times of the bests are not
 * among the shared references, so Begin and Raise handle them here.
 */
namespace Spindrift.Modes;

/// <summary>
/// Stored record of Time Attack: names and order stay. Attempts and the ad's ticket follow the local day, everything else the schedule.
/// </summary>
public sealed class TimeAttackState : DailyRunState
{
    public string dayKey = "";

    /// <summary>The day's best result in milliseconds, like the week's.</summary>
    public int dayBest;
    /// <summary>
    /// UTC ticks at which dayBest was reached; 0 if there is none yet.
    /// </summary>
    public long dayBestUtcTicks;
    public int dayRuns, dayKeys, dayCoins;
    public string weekKey = "";
    public int weekBest;
    public long weekBestUtcTicks;
    public int weekRuns;
    public string localDayKey = "";
    public int attemptsUsed;
    public bool adTicketTaken, unlockPopupShown, windowOpened;
    public List<InfinitePeriodResult> pendingDays = [], pendingWeeks = [];
    public List<InfiniteDayResult> dayResults = [];
    public List<InfiniteWeekResult> weekResults = [];
    public string maxClaimedDayKey = "";

    internal override DailyFields Fields =>
        new(ref dayKey, ref weekKey, ref windowOpened, ref maxClaimedDayKey, pendingDays, pendingWeeks, dayResults, weekResults);

    internal override RunFields Runs => new(ref dayBest, ref dayRuns, ref weekBest, ref weekRuns, ref dayKeys, ref dayCoins,
        ref attemptsUsed, ref adTicketTaken, ref unlockPopupShown);

    /// <summary>
    /// Returns a reference, so callers can assign to the period's field through it.
    /// </summary>
    internal ref long BestUtcTicks(InfiniteLeaderboardPeriod period) => ref period.IsWeek() ? ref weekBestUtcTicks : ref dayBestUtcTicks;

    internal override void Begin(InfiniteLeaderboardPeriod period)
    {
        base.Begin(period);
        BestUtcTicks(period) = 0;
    }

    internal override void Raise(DailyState other)
    {
        var others = (TimeAttackState)other;
        foreach (var period in Periods.Both)
        {
            // Bests are compared before base.Raise, while both records still hold their own. If
            // this record has 90,000 and the other 95,000, the other's time is taken; if they are
            // equal, the earlier time wins.
            var order = others.Runs.Best(period).CompareTo(Runs.Best(period));
            if (order > 0 || order == 0 && others.BestUtcTicks(period) < BestUtcTicks(period))
                BestUtcTicks(period) = others.BestUtcTicks(period);
        }
        // Keeps the ordinally smaller key. An empty key sorts before any other and therefore wins.
        if (string.CompareOrdinal(others.localDayKey, localDayKey) < 0) localDayKey = others.localDayKey;
        base.Raise(other);
    }

    internal override bool TurnOwnDay(DateTime utcNow)
    {
        // Attempts and the ad's ticket are reset only when TurnDay reports a turn of the local
        // day, not with the schedule's day.
        if (!DailyCounters.TurnDay(ref localDayKey, TimeAttackClock.LocalDayKey(utcNow))) return false;
        (attemptsUsed, adTicketTaken) = (0, false);
        return true;
    }
}

public interface ITimeAttackStateStorage : IStateStorage<TimeAttackState>;

public sealed class PrefsTimeAttackStateStorage(PersistentPrefsManager prefs)
    : PrefsStateStorage<TimeAttackState>(prefs, PrefsKey), ITimeAttackStateStorage
{
    /// <summary>
    /// Also names the record when saved records are joined. With another value, existing progress
    /// would not be found.
    /// </summary>
    public const string PrefsKey = "ta_state";
}
