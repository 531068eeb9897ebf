namespace Spindrift.Modes;

public sealed class InfiniteAnalytics() : DailyAnalytics("infinite_", unit: "")
{
    public void RunStarted(int attemptNumber, string dayKey, InfinitePowerSnapshot power) =>
        Report("run_start").With("attempt", attemptNumber).With("day", dayKey).With("core_damage", power.coreDamageLevel)
            .With("core_income", power.coreIncomeLevel).With("start_cash", power.startCash).Send();

    public void RunFinished(InfiniteRunSession run, InfiniteRunStats stats, InfiniteCoinStats coins) => coins.AddTo(
        Report("run_end").With("attempt", run.AttemptNumber).With("rings", run.Score).With("keys", run.KeysCollected)
            .With("revives", stats.revives).With("coins", coins.payout.paid).With("reason", stats.exitedFromMenu ? "exit" : "death")
            .With("duration_sec", (int)run.ActiveSeconds)
            .With("hits_per_sec", run.ActiveSeconds > 0 ? stats.expEarned / run.ActiveSeconds : 0f)
            .With("new_day_best", run.HasBeatenDayBest)).Send();

    public void RunRecovered(string dayKey, int rings, InfiniteCoinStats coins) =>
        coins.AddTo(Report("run_recovered").With("day", dayKey).With("rings", rings)).Send();
}
