namespace Spindrift.Modes;

/// <summary>The duel league: a daily mode whose score is the player's best rating after a duel.</summary>
public sealed class DuelTable : DailyMode<DuelTableConfig, DuelTableProgress>
{
    readonly IDuelTableStateStorage _storage;

    public DuelTable(ServerJsonParametersManager serverParameters, IDuelTableStateStorage storage) : base(serverParameters) =>
        (_storage, Leaderboards, Rewards) = (storage, new DuelLeaderboards(this), new DuelRewards(this));

    public override DuelLeaderboards Leaderboards { get; }

    public override DuelRewards Rewards { get; }

    public DuelRatingLeaderboard RatingLeaderboard { get; } = new();

    public override bool IsUnlocked => IsEnabled && Resolver.Find<IDuelUnlockGate>()?.IsUnlocked == true;

    /// <summary>Records a duel. Call after the rating was updated, in the same frame.</summary>
    public void RecordDuel()
    {
        if (!IsEnabled) return;
        Progress.RecordDuel(InfiniteClock.UtcNow, DuelRating.Current);
        RequestReturnToWindow();
        if (!LeaderboardsReady) return;
        Leaderboards.OnDuelRecorded();
        RatingLeaderboard.OnRatingChanged();
    }

    protected override DuelTableConfig ReadConfig(GameParametersCollection parameters) => DuelTableConfig.FromParameters(parameters);

    protected override DuelTableProgress LoadProgress() => new(_storage);

    protected override void OnLeaderboardsInitialized() => RatingLeaderboard.Initialize(Config);
}
