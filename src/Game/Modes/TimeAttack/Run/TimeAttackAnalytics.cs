/*
 * Builds the mode's analytics events from the values at hand and sends them. Each method gets a
 * report from the inherited Report, chains its parameters and ends with Send, without which
 * nothing would go out. Where coins belong to the event, AddTo receives the report before it is
 * sent and returns the one to send.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackAnalytics() : DailyAnalytics("time_attack_", unit: "_ms")
{
    public void RunStarted(int attemptNumber, string dayKey) =>
        Report("run_start").With("attempt", attemptNumber).With("day", dayKey).Send();

    /// <summary>
    /// Reads the run and its timer directly, so it must be called while they hold the final values.
    /// An extension counts as used even if it gained nothing. Hits per second divide by the result
    /// in seconds, 300 in 60000 ms giving 5, and a result of 0 reports 0 instead of dividing by
    /// zero.
    /// </summary>
    public void RunFinished(TimeAttackRunSession run, InfiniteRunStats stats, InfiniteCoinStats coins)
    {
        var timer = run.Timer;
        coins.AddTo(Report("run_end")
            .With("attempt", run.AttemptNumber).With("result_ms", run.ResultMs).With("rings", run.Score).With("keys", run.KeysCollected)
            .With("reason", stats.exitedFromMenu ? "exit" : "time").With("plausible", run.IsPlausible)
            .With("new_day_best", run.HasBeatenDayBest)
            .With("bonus_gap_ms", timer.GapBonusMs).With("bonus_break_ms", timer.BreakBonusMs).With("bonus_gate_ms", timer.GateBonusMs)
            .With("bonus_clock_ms", timer.ClockBonusMs).With("bonus_combo_ms", timer.ComboBonusMs).With("penalty_ms", timer.PenaltyMs)
            .With("deaths", timer.Deaths).With("deaths_crush", run.DeathsBy("crush")).With("deaths_spike", run.DeathsBy("spike"))
            .With("deaths_bomb", run.DeathsBy("bomb"))
            .With("extended", timer.ExtendsUsed > 0).With("extend_gain_ms", run.ExtensionGainMs)
            .With("peak_timer_ms", timer.PeakRemainingMs).With("peak_at_ms", timer.PeakAtMs)
            .With("hits_per_sec", run.ResultMs > 0 ? stats.expEarned / (run.ResultMs / 1000f) : 0f)).Send();
    }

    public void RunRecovered(string dayKey, long resultMs, int rings, bool plausible, InfiniteCoinStats coins) => coins.AddTo(
        Report("run_recovered").With("day", dayKey).With("result_ms", resultMs).With("rings", rings).With("plausible", plausible)).Send();

    public void ResultRejected(long resultMs, int rings, string reason) =>
        Report("result_rejected").With("result_ms", resultMs).With("rings", rings).With("reason", reason).Send();

    public void ExtendOffered(bool adReady) => Report("extend_offer").With("ad_ready", adReady).Send();
}
