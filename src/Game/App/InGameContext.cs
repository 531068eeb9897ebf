using Spindrift.Ads;
using Spindrift.Balance;
using Spindrift.Campaign;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;
using Spindrift.Legacy;
using Spindrift.Meta;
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
        var next = new NextLevel(loader);
        return new SceneObject("InGameContext")
        {
            field,
            new SceneObject("Hud", Box.Fill()) { new Canvas(), new FadesBehindWindows(), Hud(header) },
            new SceneObject("Screens", Box.Fill()) { new Canvas { Order = 10 }, Screens(next) },
            new SceneObject("Windows", Box.Fill()) { new Canvas { Order = 20 }, Windows() },
            new SceneObject("Lasting", Box.Fill()) { new Canvas { Order = 30 }, Lasting(header) },
            InLevelAds.Build(),
            new SceneObject("LevelLoader") { loader, next, new SettingsKey() },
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
    static SceneObject[] Screens(NextLevel next) =>
    [
        new SceneObject("RunEnd", Box.Fill()) { new RunEndScreen { Continued = next.Play } },
    ];

    static BehaviourMenuWindows Windows() => new()
    {
        [BehaviourWindows.RunSettings] = () => new SettingsWindow(),
        [BehaviourWindows.LeaveLevel] = () => new EndRoundWindow(),
        [BehaviourWindows.CardOffers] = () => new UpgradeOffersWindow(),
        [BehaviourWindows.Revive] = () => new ReviveWindow(),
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
}
