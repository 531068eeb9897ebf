using Spindrift.Gallery;

namespace Spindrift.Leaderboards;

/// <summary>Sets up the weekly league without its screens, and what all tables share: bots, sign-in and players' pictures.</summary>
sealed class LeagueFeature : Feature
{
    /// <summary>
    /// Version of the packaged "leaderboard". Raise it with a change that must also reach players who cannot reach the server.
    /// </summary>
    const int Version = 2;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery => [("league-bots", BotsScene.Build), ("games-sign-in", SignIn)];

    public override IEnumerable<RecordJoin> Joins =>
        [RecordJoin.Of<PlayerLeaderboardSaveData>(LeaderboardSaveSystem.SaveKey, LeagueJoin.Join)];

    public override void Declare(Scenes scenes)
    {
        ServerJsonParametersSettingsCollection.Instance.Add(LeaderboardManager.ParametersType, Version);
        Resources.Register(LeaderboardBotPool.ResourceName, BotCast.Pool);
    }

    public override void Install()
    {
        Services.Add(new RemoteAvatarLoader(Services.Add(new AvatarDiskCache(Resolver.Find<AppStateListener>()))));
        Services.Add(new LeaderboardAnalyticsSender());
        Services.Add(new LeaderboardManager(Resolver.Need<ServerJsonParametersManager>(), Resolver.Need<PersistentPrefsManager>(),
            new GooglePlayGamesLeaderboardService(LeaderboardPeriod.Weekly)));
    }

    public override IEnumerator Load() => Resolver.Need<LeaderboardManager>().LoadAsync();

    public override void AddTo(LevelLayers level) => level.Root.Add(new SceneObject("League") { new LeaderboardInGameController() });

    static SceneObject SignIn() =>
        GalleryStage.Opening(FieldScenes.Field(), static () => Resolver.Need<LeaderboardManager>().TryManualLogin(null));
}
