using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Modes;

/// <summary>The standing in a mode with an endless run: it also counts the day's attempts, keys and coins.</summary>
public abstract class DailyRunProgress : DailyProgress
{
    public int DayBest => Runs.DayBest;

    public int DayRuns => Runs.DayRuns;

    /// <summary>Against the day's limit.</summary>
    public int DayKeys => Runs.DayKeys;

    /// <summary>Against the day's cap.</summary>
    public int DayCoins => Runs.DayCoins;

    public int WeekBest => Runs.WeekBest;

    public int WeekRuns => Runs.WeekRuns;

    /// <summary>Runs that were begun today, free or paid.</summary>
    public int AttemptsUsed => Runs.AttemptsUsed;

    public bool AdTicketTaken => Runs.AdTicketTaken;

    public bool UnlockPopupShown => Runs.UnlockPopupShown;

    public bool UnlockPopupShownThisSession { get; private set; }

    RunFields Runs => ((DailyRunState)Stored).Runs;

    /// <summary>It counts for the day in which it is called: a level or an ad may have begun the day before.</summary>
    public void ConsumeAttempt()
    {
        CheckPeriodReset(InfiniteClock.UtcNow);
        Runs.AttemptsUsed++;
        SaveAndNotify();
    }

    public void MarkAdTicketTaken()
    {
        CheckPeriodReset(InfiniteClock.UtcNow);
        Mark(ref Runs.AdTicketTaken);
    }

    public void MarkUnlockPopupShown()
    {
        UnlockPopupShownThisSession |= !UnlockPopupShown;
        Mark(ref Runs.UnlockPopupShown);
    }

    public void DebugSetBest(InfiniteLeaderboardPeriod period, int value)
    {
        SetBest(period, value, InfiniteClock.UtcNow);
        if (value > 0 && Runs.Count(period) == 0) Runs.Count(period) = 1;
        SaveAndNotify();
    }

    /// <summary>
    /// Books a run. Its coins count for today, when they are paid; its keys only while their day runs, and its score for the
    /// periods that are named. The caller has turned the day.
    /// </summary>
    private protected void Record(DateTime utcNow, int score, string? dayKey, string? weekKey, int keys, string keysDayKey, int coins)
    {
        Runs.DayCoins += Math.Max(0, coins);
        if (keysDayKey == DayKey) Runs.DayKeys += Math.Max(0, keys);
        if (dayKey == DayKey) Count(InfiniteLeaderboardPeriod.Day, score, utcNow);
        else if (HasEnded(dayKey, DayKey) && DayResults.All(result => result.dayKey != dayKey))
            CountLate(Stored.Fields.PendingDays, dayKey, score);
        if (weekKey == WeekKey) Count(InfiniteLeaderboardPeriod.Week, score, utcNow);
        else if (HasEnded(weekKey, WeekKey) && WeekResults.All(result => result.weekKey != weekKey))
            CountLate(Stored.Fields.PendingWeeks, weekKey, score);
        SaveAndNotify();
    }

    private protected virtual void SetBest(InfiniteLeaderboardPeriod period, int score, DateTime utcNow) =>
        Runs.Best(period) = Math.Max(0, score);

    static bool HasEnded([NotNullWhen(true)] string? key, string current) => InfiniteClock.DaysBetween(key, current) > 0;

    /// <summary>Who closes the game in a run and comes back another day has still played it: it may have been their only one.</summary>
    static void CountLate(List<InfinitePeriodResult> pending, string key, int score)
    {
        if (pending.Find(period => period.periodKey == key) is { } known) known.best = Math.Max(known.best, score);
        else if (score > 0) pending.Add(new InfinitePeriodResult { periodKey = key, best = score });
    }

    void Count(InfiniteLeaderboardPeriod period, int score, DateTime utcNow)
    {
        if (Runs.Count(period)++ == 0 || score > Runs.Best(period)) SetBest(period, score, utcNow);
    }
}
