using Spindrift.Leaderboards;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Sets up the Infinite mode without its windows. The player passes as many of today's endless rings as possible.</summary>
sealed class InfiniteFeature : Feature
{
    InfiniteManager _mode = null!;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("infinite-run", DailyRunScenes.Infinite), ("infinite-best", DailyRunScenes.InfiniteBest),
        ("infinite-revive", DailyRunScenes.InfiniteRevive), ("daily-rings", DailyRunScenes.Rings),
    ];

    public override IEnumerable<RecordJoin> Joins =>
        [RecordJoin.Of<InfiniteState>(PrefsInfiniteStateStorage.PrefsKey, DailyJoin.Join)];

    public override void Install() =>
        _mode = InfiniteInstaller.Install(Resolver.Need<ServerJsonParametersManager>(), Resolver.Need<AbstractGEManager>());

    public override IEnumerator Load() => _mode.LoadAsync();

    public override void AfterLoads() => _mode.Join(ModeIntroTutorial.Mode.Infinite);

    public override void Complete() => _mode.InitializeLeaderboards(Resolver.Find<LeaderboardManager>());
}

public static class InfiniteInstaller
{
    public static InfiniteManager Install(ServerJsonParametersManager serverParameters, AbstractGEManager gem)
    {
        var storage = new PrefsInfiniteStateStorage(Resolver.Need<PersistentPrefsManager>());
        var manager = Services.Add(new InfiniteManager(serverParameters, gem.getLevelManager(), storage));
        Resolver.D!.Register<IUpgradeLevelsExtension>(new InfiniteUpgradeLevels(manager));
        Resolver.D.Register<IInfiniteLauncher>(manager);
        return manager;
    }
}
