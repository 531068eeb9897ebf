using System.Diagnostics.CodeAnalysis;

namespace Spindrift.Modes;

/// <summary>The progress in a mode with endless runs, which also counts the day's attempts, keys and coins.</summary>
public abstract class DailyRunProgress : DailyProgress
{
    public int DayBest => Runs.DayBest;

    public int DayRuns => Runs.DayRuns;

    /// <summary>Keys counted against the day's limit.</summary>
    public int DayKeys => Runs.DayKeys;

    /// <summary>Coins counted against the day's cap.</summary>
    public int DayCoins => Runs.DayCoins;

    public int WeekBest => Runs.WeekBest;

    public int WeekRuns => Runs.WeekRuns;

    /// <summary>Runs begun today, free or paid.</summary>
    public int AttemptsUsed => Runs.AttemptsUsed;

    public bool AdTicketTaken => Runs.AdTicketTaken;

    public bool UnlockPopupShown => Runs.UnlockPopupShown;

    public bool UnlockPopupShownThisSession { get; private set; }

    RunFields Runs => ((DailyRunState)Stored).Runs;

    /// <summary>Counts an attempt for the current day, even if its level or ad began the day before.</summary>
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
    /// Records a run. Its coins count for today, when they are paid; its keys only if their day is still running; its score for the given
    /// periods. Call after the periods were updated.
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

    /// <summary>
    /// Counts a run for a period that has ended since, for a player who closed the game during it. It may have been their only one.
    /// </summary>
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
