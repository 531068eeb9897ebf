using Spindrift.Lobby;

namespace Spindrift.Modes;

/// <summary>Sets up the lobby's tab that leads to all modes.</summary>
sealed class GameModesFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("modes", static () => After(runs: 30)),
        ("modes-first", static () => After(runs: 8)),
        ("modes-rules", static () =>
            After(runs: 30).With(GalleryStage.Does(static () => Find.First<ModeInfoButton>()?.Show(), after: 0.8f))),
    ];

    public override void AddTo(LobbyLayers lobby) => GameModesBarButton.AddTo(lobby);

    /// <summary>Gallery scene after a number of campaign runs, with today's Time Attack run played.</summary>
    static SceneObject After(int runs)
    {
        Resolver.Need<IGlobalVariables>().SetCommonWorldKeys("W1", "LVL6", runs, save: false);
        if (GameModesList.TimeAttack is { IsFreeEntry: true, Loaded.Progress: { } progress })
        {
            progress.ConsumeAttempt();
            progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 102_380);
        }
        return LobbyContext.Build().With(GalleryStage.Does(static () => BarController.Instance!.PressBar_GameModes(), after: 0.1f));
    }
}
