using Spindrift.Level;

namespace Spindrift.Modes;

public sealed class InfiniteManager : DailyRunManager<InfiniteConfig, InfiniteProgress, InfiniteRunSession>, IInfiniteLauncher
{
    sealed class Launches() : DailyLaunch(InGameScenario.Infinite);

    readonly IInfiniteStateStorage _storage;

    public InfiniteManager(ServerJsonParametersManager serverParameters, ILevelManager? levelManager, IInfiniteStateStorage storage)
        : base(serverParameters, levelManager, InfiniteConfig.BlockKey, Game.Shared<Launches>()) =>
        (_storage, Attempts, Leaderboards, Rewards) = (storage, new(this), new(this), new(this));

    public static event Action OnStarting
    {
        add => Game.Shared<Launches>().Starting += value;
        remove => Game.Shared<Launches>().Starting -= value;
    }

    public static event Action OnLaunchFailed
    {
        add => Game.Shared<Launches>().Failed += value;
        remove => Game.Shared<Launches>().Failed -= value;
    }

    public override InfiniteAttempts Attempts { get; }

    public override InfiniteLeaderboards Leaderboards { get; }

    public override InfiniteRewards Rewards { get; }

    public override InfiniteAnalytics Analytics { get; } = new();

    public bool IsAvailable => IsUnlocked;

    public int LastRunRings => CurrentRun is { IsFinished: true } run ? run.Score : -1;

    public int LastRunKeys => CurrentRun is { IsFinished: true } run ? run.KeysCollected : -1;

    public static DailyLaunch.Launch ConsumePendingLaunch() => Game.Shared<Launches>().Take();

    public static void NotifyLaunchFailed() => Game.Shared<Launches>().NotifyLaunchFailed();

    public static int DailySeed(DateTime utcNow, int generationVersion) =>
        unchecked(DailyRings.SeedOf(InfiniteClock.ScheduleDate(utcNow)) + generationVersion);

    /// <summary>Today's rings. The first call of a day fixes the power for which they are generated.</summary>
    public IEnumerable<RingModel> CreateDailyRings() =>
        Rings(Progress.GetDailyPower(InfiniteClock.UtcNow, DailyRings.PowerNow), Config.Tail.PowerHorizonSeconds);

    public override IEnumerable<RingModel> PreviewRings() => Rings(DailyRings.PowerNow(), horizon: 1);

    public void ShowRunResult() => InfiniteResultPopup.Show();

    protected override void ShowWindow() => DailyLook.Infinite.ShowMain();

    protected override InfiniteConfig ReadConfig(GameParametersCollection parameters) => InfiniteConfig.FromParameters(parameters);

    protected override InfiniteProgress LoadProgress() => new(_storage);

    protected override InfiniteRunSession CreateRun(bool isCharged) => new(this, CreateDailyRings(), isCharged);

    protected override void RecoverInterruptedRun()
    {
        if (RunSnapshots.Load<InfiniteRunSnapshot>(InfiniteRunSnapshot.PrefsKey) is not { } run) return;
        var coins = InfiniteCoinStats.Of(run.coinTally, run.coinMultiplier, Config.CoinPayout, Progress);
        Progress.RecordRecoveredRun(InfiniteClock.UtcNow, run.dayKey, run.weekKey, run.rings, run.keys, coins.payout.counted);
        coins.Pay();
        RunSnapshots.Clear(InfiniteRunSnapshot.PrefsKey);
        Analytics.RunRecovered(run.dayKey, run.rings, coins);
    }

    IEnumerable<RingModel> Rings(InfinitePowerSnapshot power, float horizon) =>
        DailyRings.Generate(DailyRings.Parameters(Config.Tail, DailySeed(InfiniteClock.UtcNow, Config.GenerationVersion)), power, horizon);
}
