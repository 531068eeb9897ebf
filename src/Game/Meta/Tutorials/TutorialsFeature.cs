/*
 * Registers the tutorial manager at installation, then gives the lobby and the level the
 * components that display its progress. The lobby's TutorialSystem is added even when tutorials
 * are not shown, but the queue item that starts it is not.
 */
using Spindrift.Lobby;

namespace Spindrift.Meta;

/// <summary>Adds the tutorials for new players, and the explanation at the first run of each mode.</summary>
sealed class TutorialsFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery => TutorialScenes.All;

    public override void Install()
    {
        // One instance serves both types, so the lobby's queue and the level's hint share the same
        // progress.
        Services.Add<ILobbyTutorial>(Services.Add(new TutorialManager(FirstSteps.All())));
        if (Tutorials.AreShown) Services.Home.Add(ModeIntroTutorial.BuildAll());
    }

    public override void AddTo(LobbyLayers lobby)
    {
        lobby.Guide.Add(new TutorialSystem(Resolver.Need<TutorialManager>()).Object);
        if (Tutorials.AreShown) lobby.AddStep(new LobbyTurorialScenario(), LobbyTurn.Tutorial);
    }

    public override void AddTo(LevelLayers level)
    {
        if (!Tutorials.AreShown) return;
        var manager = Resolver.Need<TutorialManager>();
        // Once the hint's one-time flag is set, later levels are built without it.
        if (manager.IsBasicHintDue) level.Bottom.Add(new BasicHint(manager).In(Box.Fill()));
        level.Root.Add(new LegendaryBonusCardFtue());
    }
}
