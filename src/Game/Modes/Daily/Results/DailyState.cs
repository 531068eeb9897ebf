namespace Spindrift.Modes;

/// <summary>The stored record of a daily mode. Each has its own fields in its own order, and hands out those that all have.</summary>
public abstract class DailyState
{
    internal abstract DailyFields Fields { get; }

    /// <summary>Null for a period in which the mode was not played.</summary>
    internal abstract int? Best(InfiniteLeaderboardPeriod period);

    internal abstract void Begin(InfiniteLeaderboardPeriod period);

    /// <summary>For counters that go by another calendar. Whether they have begun anew.</summary>
    internal virtual bool TurnOwnDay(DateTime utcNow) => false;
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

/// <summary>Of a mode with an endless run.</summary>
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
