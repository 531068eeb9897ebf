namespace Spindrift.Modes;

/// <summary>The result of a run, and the best scores before it.</summary>
public readonly record struct InfiniteRunRecord(int Rings, int PreviousDayBest, int PreviousWeekBest, bool IsFirstRunOfDay)
{
    public bool IsNewDayBest => PreviousDayBest < Rings;

    public bool IsNewWeekBest => PreviousWeekBest < Rings;
}

public sealed class InfiniteProgress : DailyRunProgress
{
    public InfiniteProgress(IInfiniteStateStorage storage) => Keep(storage);

    public bool IsGpgsPlayer => State.gpgsPlayer;

    /// <summary>The player's power as last captured, on any day.</summary>
    public InfinitePowerSnapshot Power => State.power;

    /// <summary>The power fixed for today; null before the day's first run.</summary>
    public InfinitePowerSnapshot? PowerOfToday => State.powerDayKey == DayKey && Power.IsValid ? Power : null;

    InfiniteState State => (InfiniteState)Stored;

    /// <summary>Records a run. If it ends after the daily reset, score and keys count for the new day.</summary>
    public InfiniteRunRecord RecordRun(DateTime utcNow, int rings, int escapeKeys, int countedCoins)
    {
        CheckPeriodReset(utcNow);
        var record = new InfiniteRunRecord(rings, DayBest, WeekBest, DayRuns == 0);
        Record(utcNow, rings, DayKey, WeekKey, escapeKeys, DayKey, countedCoins);
        return record;
    }

    /// <summary>Records a run during which the game was closed. Its attempt was counted when it began.</summary>
    public void RecordRecoveredRun(DateTime utcNow, string dayKey, string weekKey, int rings, int escapeKeys, int countedCoins)
    {
        CheckPeriodReset(utcNow);
        Record(utcNow, rings, dayKey, weekKey, escapeKeys, dayKey, countedCoins);
    }

    /// <summary>The power for which today's rings are generated, captured at the first run of the day.</summary>
    public InfinitePowerSnapshot GetDailyPower(DateTime utcNow, Func<InfinitePowerSnapshot> capture)
    {
        CheckPeriodReset(utcNow);
        if (PowerOfToday is { } power) return power;
        (State.power, State.powerDayKey) = (capture(), DayKey);
        Save();
        return Power;
    }

    public void MarkGpgsPlayer()
    {
        if (State.gpgsPlayer) return;
        State.gpgsPlayer = true;
        Save();
    }
}
