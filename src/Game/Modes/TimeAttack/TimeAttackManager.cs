/*
 * Runs Time Attack on top of the shared daily run manager: it generates the day's rings from a
 * seed, creates run sessions and recovers an interrupted run from its snapshot. New and recovered
 * runs are measured against the same config. The static launch members and the instance share one
 * Launches object, so a launch begun by the manager can be consumed without a reference to it.
 */
using Spindrift.Level;

namespace Spindrift.Modes;

public sealed class TimeAttackManager : DailyRunManager<TimeAttackConfig, TimeAttackProgress, TimeAttackRunSession>
{
    sealed class Launches() : DailyLaunch(InGameScenario.TimeAttack);

    /// <summary>
    /// Assigned after the base constructor has finished, so that constructor must not reach
    /// LoadProgress, which needs it.
    /// </summary>
    readonly ITimeAttackStateStorage _storage;

    public TimeAttackManager(ServerJsonParametersManager serverParameters, ILevelManager? levelManager, ITimeAttackStateStorage storage)
        : base(serverParameters, levelManager, TimeAttackConfig.BlockKey, Game.Shared<Launches>()) =>
        (_storage, Attempts, Leaderboards, Rewards) = (storage, new(this), new(this), new(this));

    public static event Action OnStarting
    {
        // Subscribers are kept by the shared Launches object, not by a manager, so they can be
        // added before one exists.
        add => Game.Shared<Launches>().Starting += value;
        remove => Game.Shared<Launches>().Starting -= value;
    }

    public static event Action OnLaunchFailed
    {
        add => Game.Shared<Launches>().Failed += value;
        remove => Game.Shared<Launches>().Failed -= value;
    }

    public override TimeAttackAttempts Attempts { get; }

    public override TimeAttackLeaderboards Leaderboards { get; }

    public override TimeAttackRewards Rewards { get; }

    public override TimeAttackAnalytics Analytics { get; } = new();

    /// <summary>
    /// A run of the Infinite mode in progress blocks the start; if that mode has no manager, it
    /// blocks nothing.
    /// </summary>
    protected override bool IsFreeToStart => base.IsFreeToStart && Resolver.Find<InfiniteManager>() is not { IsRunInProgress: true };

    public static DailyLaunch.Launch ConsumePendingLaunch() => Game.Shared<Launches>().Take();

    public static void NotifyLaunchFailed() => Game.Shared<Launches>().NotifyLaunchFailed();

    /// <summary>The seed of the player's local date, not of the tables' day.</summary>
    public static int DailySeed(DateTime utcNow, int generationVersion) =>
        unchecked(DailyRings.SeedOf(TimeAttackClock.LocalDate(utcNow)) + generationVersion * 7919 + 31_354);

    /// <summary>Today's rings for the player's current power.</summary>
    public IEnumerable<RingModel> CreateRings() => Rings(Config.Tail.PowerHorizonSeconds);

    /// <summary>
    /// Uses the same seed as a real run, but a horizon of 1 instead of the configured one.
    /// </summary>
    public override IEnumerable<RingModel> PreviewRings() => Rings(horizon: 1);

    public void ShowRunResult() => TimeAttackResultPopup.Show();

    protected override void ShowWindow() => DailyLook.TimeAttack.ShowMain();

    protected override TimeAttackConfig ReadConfig(GameParametersCollection parameters) => TimeAttackConfig.FromParameters(parameters);

    protected override TimeAttackProgress LoadProgress() => new(_storage);

    protected override TimeAttackRunSession CreateRun(bool isCharged) => new(this, CreateRings(), isCharged);

    protected override void RecoverInterruptedRun()
    {
        if (RunSnapshots.Load<TimeAttackRunSnapshot>(TimeAttackRunSnapshot.PrefsKey) is not { } run) return;
        // The coins are worked out before the run is recorded, because the calculation is given
        // Progress, which recording changes.
        var coins = InfiniteCoinStats.Of(run.coinTally, run.coinMultiplier, Config.CoinPayout, Progress);
        // An implausible result is kept out of the day's and week's bests, but its keys and coins
        // are still recorded.
        var counts = Judge(run.ResultMs, run.rings, Config);
        // The keys saved with the run are passed on, so a run interrupted before midnight and
        // recovered after it is still assigned to its own day and week.
        Progress.RecordRecoveredRun(
            TimeAttackClock.UtcNow, run.dayKey, run.weekKey, run.ResultMs, run.keys, coins.payout.counted, counts, run.keysDayKey);
        coins.Pay();
        // A snapshot left in place would be recorded and paid again at the next recovery.
        RunSnapshots.Clear(TimeAttackRunSnapshot.PrefsKey);
        Analytics.RunRecovered(run.dayKey, run.ResultMs, run.rings, counts, coins);
    }

    /// <summary>Returns whether a result is plausible, and reports it if not.</summary>
    internal bool Judge(long resultMs, int rings, TimeAttackConfig config)
    {
        // Check must set a reason whenever it returns false, since the report below relies on it.
        if (TimeAttackPlausibility.Check(resultMs, rings, config, out var reason)) return true;
        Analytics.ResultRejected(resultMs, rings, reason!);
        return false;
    }

    /// <summary>
    /// The clock is read at each call, so the same config gives other rings after local midnight. A
    /// new GenerationVersion also changes the seed, by 7,919 per version.
    /// </summary>
    IEnumerable<RingModel> Rings(float horizon) =>
        TimeAttackRings.Generate(Config, DailySeed(TimeAttackClock.UtcNow, Config.GenerationVersion), horizon);
}
