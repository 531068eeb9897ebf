namespace Spindrift.Modes;

/// <summary>An Infinite run, whose result is the number of rings passed. Gates give keys.</summary>
public sealed class InfiniteRunSession(InfiniteManager manager, IEnumerable<RingModel> rings, bool isCharged)
    : DailyRunSession(manager, rings, isCharged)
{
    public override string HudTitle => InfiniteText.Get("inf_title");

    public override int Result => Score;

    /// <summary>The record of the run, available once it has ended.</summary>
    public InfiniteRunRecord Record => new(Result, PreviousDayBest, PreviousWeekBest, IsFirstRunOfDay);

    public override float StagnationSeconds => Config.Tail.StagnationSeconds;

    public override float StagnationShrinkMultiplier => Config.Tail.StagnationShrinkMultiplier;

    protected override string SnapshotKey => InfiniteRunSnapshot.PrefsKey;

    /// <summary>Text on the run's progress, and what a few more rings would achieve.</summary>
    public override string GetReviveDescription()
    {
        Mode.RefreshPeriod();
        var standing = InfiniteText.Get("inf_revive_score", Score, HasDayBest ? Progress.DayBest : InfiniteFormat.Nothing);
        return HasDayBest ? $"{standing}\n{NextGoal()}" : standing;
    }

    public override InfiniteExitTexts GetExitTexts() => new(
        InfiniteText.Get("inf_exit_title"),
        HasDayBest && Progress.DayBest >= Score
            ? InfiniteText.Get("inf_exit_keep_best", Progress.DayBest)
            : InfiniteText.Get("inf_exit_new_best", Score),
        InfiniteText.Get("inf_exit_confirm"), InfiniteText.Get("inf_exit_cancel"));

    internal override DailyRunHud CreateHud() => new InfiniteHud(this);

    protected override int Pass(int ring) => (ring + 1) % Math.Max(1, Config.Tail.GatePeriod) == 0 ? Config.Tail.GateKeys : 0;

    protected override object Snapshot()
    {
        Mode.RefreshPeriod();
        return new InfiniteRunSnapshot
        {
            runId = RunId, dayKey = Progress.DayKey, weekKey = Progress.WeekKey, rings = Score, keys = KeysCollected,
            coinTally = CoinTally, coinMultiplier = CoinIncome.Multiplier,
        };
    }

    protected override void RecordRun(int countedCoins) =>
        manager.Progress.RecordRun(InfiniteClock.UtcNow, Score, KeysCollected, countedCoins);

    protected override void ReportStart()
    {
        var (day, power) = (InfiniteClock.DayKey(), manager.Progress.Power);
        manager.Analytics.RunStarted(AttemptNumber, day, power);
        InfinitePlaytestLog.Event("session")?.Add("attempt", AttemptNumber).Add("day", day).Add("keys_limit", KeysLimit)
            .Add("core_damage", power.coreDamageLevel).Add("core_income", power.coreIncomeLevel).Add("start_cash", power.startCash)
            .Add("day_best", Progress.DayBest).Write();
    }

    protected override void ReportEnd(InfiniteRunStats stats, InfiniteCoinStats coins)
    {
        manager.Analytics.RunFinished(this, stats, coins);
        InfinitePlaytestLog.Event("coins")?.Add("tally", coins.tally).Add("paid", coins.payout.paid)
            .Add("capped_run", coins.payout.cappedRun).Add("capped_day", coins.payout.cappedDay)
            .Add("multiplier", coins.multiplier).Write();
    }

    string NextGoal()
    {
        var (toBest, tables) = (Progress.DayBest - Score + 1, Mode.Leaderboards);
        if (tables.GetNextRewardTarget(tables.GetTable(InfiniteLeaderboardPeriod.Day), Math.Max(Score, Progress.DayBest)) is not { } target)
            return toBest > 0 ? InfiniteText.Get("inf_revive_to_best", toBest) : InfiniteText.Get("inf_new_day_best");
        var toPlace = Math.Max(1, target.RingsNeeded - Score);
        return toBest > 0
            ? InfiniteText.Get("inf_revive_to_best_and_place", toBest, toPlace, target.Place)
            : InfiniteText.Get("inf_revive_new_best_and_place", toPlace, target.Place);
    }
}
