using Spindrift.Leaderboards;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>Sets up Time Attack without its windows. The player lasts as long as possible, while every ring gives a few seconds.</summary>
sealed class TimeAttackFeature : Feature
{
    TimeAttackManager _mode = null!;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("time-attack-run", DailyRunScenes.TimeAttack), ("time-attack-combo", DailyRunScenes.Combo),
        ("time-attack-extend", DailyRunScenes.TimeUp),
    ];

    public override IEnumerable<RecordJoin> Joins =>
        [RecordJoin.Of<TimeAttackState>(PrefsTimeAttackStateStorage.PrefsKey, DailyJoin.Join)];

    public override void Install() =>
        _mode = TimeAttackInstaller.Install(Resolver.Need<ServerJsonParametersManager>(), Resolver.Need<AbstractGEManager>());

    public override IEnumerator Load() => _mode.LoadAsync();

    public override void AfterLoads() => _mode.Join(ModeIntroTutorial.Mode.TimeAttack);

    public override void Complete() => _mode.InitializeLeaderboards(Resolver.Find<LeaderboardManager>());
}

public static class TimeAttackInstaller
{
    /// <summary>Creates the mode. Call after installing the Infinite mode, whose upgrade rules it wraps.</summary>
    public static TimeAttackManager Install(ServerJsonParametersManager serverParameters, AbstractGEManager gem)
    {
        var storage = new PrefsTimeAttackStateStorage(Resolver.Need<PersistentPrefsManager>());
        var manager = Services.Add(new TimeAttackManager(serverParameters, gem.getLevelManager(), storage));
        Resolver.D!.Register<IUpgradeLevelsExtension>(new TimeAttackUpgradeLevels(manager, Resolver.Find<IUpgradeLevelsExtension>()));
        return manager;
    }
}
