namespace Spindrift.Modes;

/// <summary>The result of a run, and the best scores before it.</summary>
public readonly record struct TimeAttackRunRecord(int ResultMs, int PreviousDayBest, int PreviousWeekBest, bool IsFirstRunOfDay)
{
    public bool IsNewDayBest => PreviousDayBest < ResultMs;

    public bool IsNewWeekBest => PreviousWeekBest < ResultMs;
}

public sealed class TimeAttackProgress : DailyRunProgress
{
    public TimeAttackProgress(ITimeAttackStateStorage storage) => Keep(storage);

    public long DayBestUtcTicks => State.dayBestUtcTicks;

    public long WeekBestUtcTicks => State.weekBestUtcTicks;

    TimeAttackState State => (TimeAttackState)Stored;

    /// <param name="countsForTables">Whether the result is plausible. Keys and coins count in any case.</param>
    /// <param name="keysDayKey">Key of the day against whose limit the run's keys count; empty for today.</param>
    public TimeAttackRunRecord RecordRun(DateTime utcNow, int resultMs, int escapeKeys, int countedCoins, bool countsForTables,
        string? keysDayKey)
    {
        CheckPeriodReset(utcNow);
        var record = new TimeAttackRunRecord(resultMs, DayBest, WeekBest, DayRuns == 0);
        RecordRecoveredRun(utcNow, DayKey, WeekKey, resultMs, escapeKeys, countedCoins, countsForTables, keysDayKey);
        return record;
    }

    /// <summary>Records a run during which the game was closed. Its attempt was counted when it began.</summary>
    public void RecordRecoveredRun(DateTime utcNow, string dayKey, string weekKey, int resultMs, int escapeKeys, int countedCoins,
        bool countsForTables, string? keysDayKey)
    {
        CheckPeriodReset(utcNow);
        Record(utcNow, resultMs, countsForTables ? dayKey : null, countsForTables ? weekKey : null, escapeKeys,
            string.IsNullOrEmpty(keysDayKey) ? dayKey : keysDayKey, countedCoins);
    }

    private protected override void SetBest(InfiniteLeaderboardPeriod period, int score, DateTime utcNow)
    {
        base.SetBest(period, score, utcNow);
        State.BestUtcTicks(period) = utcNow.Ticks;
    }
}
