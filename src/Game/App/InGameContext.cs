using Spindrift.Balance;
using Spindrift.Campaign;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Legacy;
using Spindrift.Settings;

namespace Spindrift.App;

/// <summary>
/// The scene of every level: the field, and the canvases around it. A piece of the HUD, a screen or a window joins by one line
/// below. Places count on the reference canvas of 1080 x 1920.
/// </summary>
static class InGameContext
{
    internal static SceneObject Build()
    {
        GameServices.Prepare();
        var field = RunScene.Build();
        var level = field.Find("Level")!;
        level.ActiveSelf = false;
        var header = Header();
        level.Add(level.Get<LevelManager>()!.breakSever = new IngameRingBreakSever());
        var loader = new LevelLoader { LevelShell = level };
        return new SceneObject("InGameContext")
        {
            field,
            new SceneObject("Hud", Box.Fill()) { new Canvas(), new FadesBehindWindows(), Hud(header) },
            new SceneObject("Screens", Box.Fill()) { new Canvas { Order = 10 }, Screens() },
            new SceneObject("Windows", Box.Fill()) { new Canvas { Order = 20 }, Windows() },
            new SceneObject("Lasting", Box.Fill()) { new Canvas { Order = 30 }, Lasting(header) },
            new SceneObject("LevelLoader") { loader, new NextLevel(loader) },
        };
    }

    /// <summary>Shown while a level is played, unless a window is open.</summary>
    static SceneObject Hud(SceneObject header) => new("Pieces", Box.Fill())
    {
        new UIDisplayElement(BehaviourElements.StartAgain, BehaviourElements.Level),
        header,
        new SceneObject("Bottom", Lower()) { HudScene.Controls(GameTuning.Current.upgrades.milestoneFactors) },
    };

    static SceneObject Header() => new("Top", Upper())
    {
        RunScene.Texts(),
        HudScene.Counters(),
        new PushButton { Tones = Tones.Neutral, Icon = Icons.Settings, IconSize = 56, Clicked = OpenSettings }.At(948, 124, 96, 96),
    };

    /// <summary>The reference canvas at the height of the window's upper edge.</summary>
    static Box Upper() => Box.On(0.5f, 1, Screen.CanvasWidth, Screen.CanvasHeight, y: -Screen.CanvasHeight / 2);

    /// <summary>The reference canvas at the height of the window's lower edge.</summary>
    static Box Lower() => Box.On(0.5f, 0, Screen.CanvasWidth, Screen.CanvasHeight, y: Screen.CanvasHeight / 2);

    /// <summary>Each with a <see cref="UIDisplayElement"/> that names the states in which it shows.</summary>
    static SceneObject[] Screens() =>
    [
        new SceneObject("Results", Box.Fill()) { new UIDisplayElement(BehaviourElements.EndOfLevel), HudScene.Results() },
    ];

    static BehaviourMenuWindows Windows() => new()
    {
        [BehaviourWindows.RunSettings] = () => new SettingsWindow(),
        // Without a window the answer is given at once.
        [BehaviourWindows.LeaveLevel] = () => Answer(run => run.PrematureExit()),
        [BehaviourWindows.CardOffers] = () => Answer(_ => ExperianceController.Instance?.Continue()),
        [BehaviourWindows.Revive] = () => Answer(run => run.ContinueGiveUp()),
    };

    /// <summary>What stays bright above an open window, such as the experience bar.</summary>
    static SceneObject[] Lasting(SceneObject header) =>
    [
        new SceneObject("Top", Upper())
        {
            new UIDisplayElement(BehaviourElements.StartAgain, BehaviourElements.Level),
            HudScene.Experience(header, GameTuning.Current.experience),
        },
    ];

    static void OpenSettings() => Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.RunSettings);

    static UIDisplayWindow? Answer(Action<LevelManager> answer)
    {
        if (LevelManager.Instance is { } run) answer(run);
        return null;
    }
}
