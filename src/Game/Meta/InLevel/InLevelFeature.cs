/*
 * Adds the revive window and the results screen to a level, and builds gallery scenes that show
 * both without a played run. AddTo registers a factory for the revive window but builds the
 * results screen at once, with ToLobby as the step after its button. The scene builders first
 * supply the state that the windows read, such as progress, cards and statistics, and then show
 * them.
 */
using Spindrift.Gallery;

namespace Spindrift.Meta;

/// <summary>Adds the windows at the end of a run: revive, leaving the level, and the results.</summary>
sealed class InLevelFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("revive", static () => Revive(0.62f)), ("revive-early", static () => Revive(0.12f)),
        ("leave", FieldScenes.Behind<EndRoundWindow>),
        ("run-end-won", static () => RunEnd(progress: 1, best: 1, "Saw", "Power")),
        ("run-end-lost", static () => RunEnd(progress: 0.65f, best: 0.8f, "Saw", "Burn", "Frost", "Learning")),
    ];

    public override void AddTo(LevelLayers level)
    {
        level.Windows[BehaviourWindows.Revive] = static () => new ReviveWindow();
        level.Screens.Add(new SceneObject("RunEnd", Box.Fill())
        {
            new RunEndScreen { Continued = ToLobby },
        });
    }

    static void ToLobby()
    {
        // When entry is refused, neither the next level is set nor the lobby shown, so the results
        // stay and the button can be pressed again.
        if (!Resolver.Need<IInGameEntry>().CanEnterInGame) return;
        Resolver.Need<IScenesLoaderController>().SetNextLevel();
        Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.Lobby);
    }

    static SceneObject Revive(float reached)
    {
        var scene = FieldScenes.Behind<ReviveWindow>();
        UpgradeOfferManager.Instance!.PrepareAvailableCardList();
        var progress = new Label { Enabled = false };
        // ReviveWindow reads its percentage through LevelProgressInfo.Instance, so the scene needs
        // one of its own, with a disabled label as its counter.
        scene.Add(new SceneObject("Progress")
        {
            progress, new LevelProgressInfo { m_levelCounter = progress },
            GalleryStage.Does(() => LevelProgressInfo.Instance!.SetProgress(0, reached)),
        });
        return scene;
    }

    static SceneObject RunEnd(float progress, float best, params string[] cards)
    {
        Preferences.Set("CoinEarn", 148);
        return new SceneObject("RunEnd")
        {
            FieldScenes.Field(),
            new SceneObject("Screens", Box.Fill())
            {
                new Canvas { Order = 10 }, new RunEndScreen { Outcome = static () => (20, 7) }.In(Box.Fill()), ChestsFeature.Window(),
            },
            GalleryStage.Does(() =>
            {
                Resolver.D!.Register<IUpgradeOfferManager>(new RunScenes.Cards(cards));
                // The statistics must be prepared before the screen is shown, since RunEndScreen
                // chooses between won and lost as it appears: a progress of 1 counts as won, 0.65
                // as lost.
                GameStats.Instance!.PrepareStats(5, progress, best);
                Resolver.Need<IGlobalStatesController>().ShowBehaviourElements(BehaviourElements.EndOfLevel);
            }, after: 1.1f),
        };
    }
}
