namespace Spindrift.Modes;

/// <summary>The stored record of a daily mode. Each mode has its own fields, and gives access to those common to all.</summary>
public abstract class DailyState
{
    internal abstract DailyFields Fields { get; }

    /// <summary>Starts the periods that contain the given time, unless they are running. Ended ones become pending.</summary>
    internal bool TurnTo(DateTime utcNow) =>
        Turn(InfiniteLeaderboardPeriod.Day, InfiniteLeaderboardPeriod.Day.Key(utcNow))
        | Turn(InfiniteLeaderboardPeriod.Week, InfiniteLeaderboardPeriod.Week.Key(utcNow))
        | TurnOwnDay(utcNow);

    /// <summary>The best score; null if the mode was not played in the period.</summary>
    internal abstract int? Best(InfiniteLeaderboardPeriod period);

    internal abstract void Begin(InfiniteLeaderboardPeriod period);

    /// <summary>Takes the higher value of each counter and best score. Both records must be in the same period.</summary>
    internal abstract void Raise(DailyState other);

    /// <summary>Resets counters that follow another calendar; returns whether they were reset.</summary>
    internal virtual bool TurnOwnDay(DateTime utcNow) => false;

    /// <summary>Starts a period unless it is running; returns whether it was started.</summary>
    bool Turn(InfiniteLeaderboardPeriod period, string current)
    {
        var fields = Fields;
        ref var key = ref period.IsWeek() ? ref fields.WeekKey : ref fields.DayKey;
        var ended = key;
        var change = DailyCounters.Turn(ref key, current, maxIgnoredBackDays: period.Days());
        if (change == InfiniteClock.PeriodChange.None) return false;
        // A period left by setting the clock back has not ended, so it has no result.
        if (change == InfiniteClock.PeriodChange.Forward && InfiniteClock.ParseKey(ended) != null && Best(period) is { } best)
            (period.IsWeek() ? fields.PendingWeeks : fields.PendingDays).Add(new InfinitePeriodResult { periodKey = ended, best = best });
        Begin(period);
        return true;
    }
}

readonly ref struct DailyFields(ref string dayKey, ref string weekKey, ref bool windowOpened, ref string maxClaimedDayKey,
    List<InfinitePeriodResult> pendingDays, List<InfinitePeriodResult> pendingWeeks, List<InfiniteDayResult> dayResults,
    List<InfiniteWeekResult> weekResults)
{
    public readonly ref string DayKey = ref dayKey, WeekKey = ref weekKey, MaxClaimedDayKey = ref maxClaimedDayKey;
    public readonly ref bool WindowOpened = ref windowOpened;
    public readonly List<InfinitePeriodResult> PendingDays = pendingDays, PendingWeeks = pendingWeeks;
    public readonly List<InfiniteDayResult> DayResults = dayResults;
    public readonly List<InfiniteWeekResult> WeekResults = weekResults;
}

/// <summary>The stored record of a mode with endless runs.</summary>
public abstract class DailyRunState : DailyState
{
    internal abstract RunFields Runs { get; }

    internal sealed override int? Best(InfiniteLeaderboardPeriod period) => Runs.Count(period) > 0 ? Runs.Best(period) : null;

    internal override void Begin(InfiniteLeaderboardPeriod period)
    {
        var runs = Runs;
        runs.Best(period) = runs.Count(period) = 0;
        if (!period.IsWeek()) runs.DayKeys = runs.DayCoins = 0;
    }

    internal override void Raise(DailyState other)
    {
        var runs = Runs;
        var others = ((DailyRunState)other).Runs;
        foreach (var period in Periods.Both)
        {
            runs.Best(period) = Math.Max(runs.Best(period), others.Best(period));
            runs.Count(period) = Math.Max(runs.Count(period), others.Count(period));
        }
        (runs.DayKeys, runs.DayCoins) = (Math.Max(runs.DayKeys, others.DayKeys), Math.Max(runs.DayCoins, others.DayCoins));
        runs.AttemptsUsed = Math.Max(runs.AttemptsUsed, others.AttemptsUsed);
        runs.AdTicketTaken |= others.AdTicketTaken;
        runs.UnlockPopupShown |= others.UnlockPopupShown;
    }
}

readonly ref struct RunFields(ref int dayBest, ref int dayRuns, ref int weekBest, ref int weekRuns, ref int dayKeys, ref int dayCoins,
    ref int attemptsUsed, ref bool adTicketTaken, ref bool unlockPopupShown)
{
    public readonly ref int DayBest = ref dayBest, DayRuns = ref dayRuns, WeekBest = ref weekBest, WeekRuns = ref weekRuns;
    public readonly ref int DayKeys = ref dayKeys, DayCoins = ref dayCoins, AttemptsUsed = ref attemptsUsed;
    public readonly ref bool AdTicketTaken = ref adTicketTaken, UnlockPopupShown = ref unlockPopupShown;

    public ref int Best(InfiniteLeaderboardPeriod period) => ref period.IsWeek() ? ref WeekBest : ref DayBest;

    public ref int Count(InfiniteLeaderboardPeriod period) => ref period.IsWeek() ? ref WeekRuns : ref DayRuns;
}
