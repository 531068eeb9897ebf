using System.Numerics;
using Spindrift.Lobby;
using Spindrift.Meta;

namespace Spindrift.Modes;

/// <summary>A screen of the <see cref="DungeonMapWindow"/>: built when it is shown, and thrown away for the next.</summary>
abstract class DungeonScreen(DungeonMapWindow window, DungeonMapManager manager) : Component
{
    /// <summary>Hints are given once a launch.</summary>
    sealed class GivenHints : HashSet<string>;

    readonly CanvasGroup _content = new();

    protected DungeonMapWindow Window => window;

    protected DungeonMapManager Manager => manager;

    /// <summary>Over a level the field shows through; otherwise the screen has a sea of its own.</summary>
    protected virtual bool ShowsField => true;

    public SceneObject Build() => new(GetType().Name, Box.Fill())
    {
        this,
        ShowsField && window.InGame
            ? new DimFace { Color = Palette.Abyss0.Fade(0.8f) }.In(Box.Fill())
            : new Backdrop { Arcs = 6 }.In(Box.Fill()),
        new SceneObject("Column", Box.Of(Screen.CanvasWidth, Screen.CanvasHeight)) { _content, Layout() },
    };

    /// <summary>In place of another screen: the ground is there at once, and what stands on it comes out of it.</summary>
    internal void Appear() => _content.Fade(visible: true).From(0.3f);

    internal static void ForgetHints() => Game.Shared<GivenHints>().Clear();

    /// <summary>On the reference canvas.</summary>
    protected abstract SceneObject[] Layout();

    internal static SceneObject[] Header(Action back, string titleKey = "dngm_title") =>
    [
        new PushButton { Tones = Tones.Neutral, Icon = Icons.ArrowL, Clicked = back }.At(30, 22, 104, 96).Named("BackButton"),
        Fonts.Display(92, Palette.White).Lifted().Says(align: TextAlign.Left).Shrinks(50).At(160, 18, 560, 108).Key(titleKey),
    ];

    /// <summary>The large word at the top, which jumps in.</summary>
    internal static SceneObject Heading(string text, float y, Color color) =>
        Fonts.Display(140, color).Lifted().Says(text).Shrinks(60).At(40, y, 1000, 160).Named("Title").With(new Pops());

    /// <summary>The red light in which the boss waits.</summary>
    internal static SceneObject BossLight(Vector2 at) => new("BossLight", Box.At(at.X, at.Y, 0, 0))
    {
        new GlowFace { Color = Palette.CoralLo.Fade(0.34f), Blur = 380 }.In(Box.Of(640, 640)),
        new RaysFace { Color = Palette.CoralLo.Fade(0.24f), IsLight = true, Count = 13, Length = 700 }.In(Box.Fill()),
        Paper.Embers().In(Box.Fill()),
    };

    /// <summary>The two ways out of a result.</summary>
    protected SceneObject ResultButtons() => new Row { Spacing = 40 }.At(0, 1620, 1080, 150,
        new PushButton { Tones = Tones.Second, Clicked = ToMenu }.In(Box.Of(460, 150)).Key("dngm_to_menu").Named("MenuButton"),
        new PushButton { Clicked = ToDungeon }.In(Box.Of(460, 150)).Key("dngm_to_dungeon").Named("DungeonButton")).With(new Pops());

    /// <summary>Explains something over the screen, unless that has been done already.</summary>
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

    /// <summary>Its object jumps in whenever it is switched on.</summary>
    protected sealed class Pops : Component
    {
        protected override void Enable() => Object.PopIn();
    }
}
