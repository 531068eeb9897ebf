using Spindrift.Leaderboards;

namespace Spindrift.Modes;

/// <summary>Sets up the duel's day and week tables with their rewards, and the online ratings from which rivals are chosen.</summary>
sealed class DuelLeagueFeature : Feature
{
    public override IEnumerable<RecordJoin> Joins =>
        [RecordJoin.Of<DuelTableState>(PrefsDuelTableStateStorage.PrefsKey, DailyJoin.Join)];

    public override void Install() => Services.Add(new DuelTable(
        Resolver.Need<ServerJsonParametersManager>(), new PrefsDuelTableStateStorage(Resolver.Need<PersistentPrefsManager>())));

    public override IEnumerator Load() => Resolver.Need<DuelTable>().LoadAsync();

    public override void AfterLoads() => Resolver.Need<DuelTable>().InitializeLeaderboards(Resolver.Find<LeaderboardManager>());
}
