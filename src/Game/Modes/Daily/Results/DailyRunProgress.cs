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
    /// Books a run. Its coins count for today, when they are paid; its keys and its score only for the periods that are named,
    /// if those still run. The caller has turned the day.
    /// </summary>
    private protected void Record(DateTime utcNow, int score, string? dayKey, string? weekKey, int keys, string keysDayKey, int coins)
    {
        Runs.DayCoins += Math.Max(0, coins);
        if (keysDayKey == DayKey) Runs.DayKeys += Math.Max(0, keys);
        if (dayKey == DayKey) Count(InfiniteLeaderboardPeriod.Day, score, utcNow);
        if (weekKey == WeekKey) Count(InfiniteLeaderboardPeriod.Week, score, utcNow);
        SaveAndNotify();
    }

    private protected virtual void SetBest(InfiniteLeaderboardPeriod period, int score, DateTime utcNow) =>
        Runs.Best(period) = Math.Max(0, score);

    void Count(InfiniteLeaderboardPeriod period, int score, DateTime utcNow)
    {
        if (Runs.Count(period)++ == 0 || score > Runs.Best(period)) SetBest(period, score, utcNow);
    }
}
