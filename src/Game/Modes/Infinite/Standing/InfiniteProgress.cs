namespace Spindrift.Modes;

/// <summary>A run, and the bests as they stood before it.</summary>
public readonly record struct InfiniteRunRecord(int Rings, int PreviousDayBest, int PreviousWeekBest, bool IsFirstRunOfDay)
{
    public bool IsNewDayBest => PreviousDayBest < Rings;

    public bool IsNewWeekBest => PreviousWeekBest < Rings;
}

public sealed class InfiniteProgress : DailyRunProgress
{
    public InfiniteProgress(IInfiniteStateStorage storage) => Keep(storage);

    public bool IsGpgsPlayer => State.gpgsPlayer;

    /// <summary>As it was last taken, on whatever day.</summary>
    public InfinitePowerSnapshot Power => State.power;

    /// <summary>Null before the day's first run.</summary>
    public InfinitePowerSnapshot? PowerOfToday => State.powerDayKey == DayKey && Power.IsValid ? Power : null;

    InfiniteState State => (InfiniteState)Stored;

    /// <summary>A run that ends after the reset counts for the new day, keys and all.</summary>
    public InfiniteRunRecord RecordRun(DateTime utcNow, int rings, int escapeKeys, int countedCoins)
    {
        CheckPeriodReset(utcNow);
        var record = new InfiniteRunRecord(rings, DayBest, WeekBest, DayRuns == 0);
        Record(utcNow, rings, DayKey, WeekKey, escapeKeys, DayKey, countedCoins);
        return record;
    }

    /// <summary>One in which the game was closed. Its attempt was counted when it began.</summary>
    public void RecordRecoveredRun(DateTime utcNow, string dayKey, string weekKey, int rings, int escapeKeys, int countedCoins)
    {
        CheckPeriodReset(utcNow);
        Record(utcNow, rings, dayKey, weekKey, escapeKeys, dayKey, countedCoins);
    }

    /// <summary>The first run of a day fixes the power for which all rings of that day are made.</summary>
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
