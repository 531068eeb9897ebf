using System.Numerics;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>
/// Base of the screens of the <see cref="DungeonMapWindow"/>. Each is built when shown and destroyed when another follows.
/// </summary>
abstract class DungeonScreen(DungeonMapWindow window, DungeonMapManager manager) : Component
{
    /// <summary>Names of the hints shown since the launch; each is shown once.</summary>
    sealed class GivenHints : HashSet<string>;

    readonly CanvasGroup _content = new();

    protected DungeonMapWindow Window => window;

    protected DungeonMapManager Manager => manager;

    /// <summary>Whether the level's field shows through; otherwise the screen has its own background.</summary>
    protected virtual bool ShowsField => true;

    public SceneObject Build() => new(GetType().Name, Box.Fill())
    {
        this,
        ShowsField && window.InGame
            ? new DimFace { Color = Palette.Abyss0.Fade(0.8f) }.In(Box.Fill())
            : new Backdrop { Arcs = 6 }.In(Box.Fill()),
        new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight)) { _content, Layout() },
    };

    /// <summary>Fades in the contents after another screen. The background is visible at once.</summary>
    internal void Appear() => _content.Fade(visible: true).From(0.3f);

    internal static void ForgetHints() => Game.Shared<GivenHints>().Clear();

    /// <summary>The screen's objects, positioned on the reference canvas.</summary>
    protected abstract SceneObject[] Layout();

    internal static SceneObject[] Header(Action back, string titleKey = "dngm_title") =>
    [
        new PushButton { Tones = Tones.Neutral, Icon = Icons.ArrowL, Clicked = back }.At(30, 22, 104, 96).Named("BackButton"),
        Fonts.Display(92, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(50).At(160, 18, 560, 108).Key(titleKey),
    ];

    /// <summary>The animated large title at the top.</summary>
    internal static SceneObject Heading(string text, float y, Color color) =>
        Fonts.Display(140, color).Lifted().Says(text).Shrinks(60).At(40, y, 1000, 160).Named("Title").With(new Pops());

    /// <summary>The red light behind the boss.</summary>
    internal static SceneObject BossLight(Vector2 at) => new("BossLight", Box.At(at.X, at.Y, 0, 0))
    {
        new GlowFace { Color = Palette.CoralLo.Fade(0.34f), Blur = 380 }.In(Box.Of(640, 640)),
        new RaysFace { Color = Palette.CoralLo.Fade(0.24f), IsLight = true, Count = 13, Length = 700 }.In(Box.Fill()),
        Paper.Embers().In(Box.Fill()),
    };

    /// <summary>The two buttons below a result.</summary>
    protected SceneObject ResultButtons() => new Row { Spacing = 40 }.At(0, 1620, 1080, 150,
        new PushButton { Tones = Tones.Second, Clicked = ToMenu }.In(Box.Of(460, 150)).Key("dngm_to_menu").Named("MenuButton"),
        new PushButton { Clicked = ToDungeon }.In(Box.Of(460, 150)).Key("dngm_to_dungeon").Named("DungeonButton")).With(new Pops());

    /// <summary>Shows a tutorial over the screen, unless it was shown before.</summary>
    protected bool Hint(string name, Color accent, TutorialIntro.Step[] steps, float? bubbleY = null, Action? done = null)
    {
        if (!Tutorials.AreShown || !Game.Shared<GivenHints>().Add(name)) return false;
        TutorialIntro.Show(TutorialIntro.Template, Object, done).Begin(steps, accent, Loc.Get("tutorial_tap_continue"), bubbleY);
        return true;
    }

    void ToMenu()
    {
        if (window.InGame) window.LeaveToLobby(returnToWindow: false);
        else window.Close();
    }

    void ToDungeon()
    {
        if (window.InGame) window.LeaveToLobby(returnToWindow: true);
        else window.ShowScreen(DungeonMapWindow.Screen.Main);
    }

    /// <summary>Animates its object whenever that is activated.</summary>
    protected sealed class Pops : Component
    {
        protected override void Enable() => Object.PopIn();
    }
}
