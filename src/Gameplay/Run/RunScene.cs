using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// The field on which every run is played, with its camera and the texts that the run itself updates. A <see cref="LevelBuilder"/> adds the
/// rings.
/// </summary>
public static class RunScene
{
    const float CanvasUnits = 70, BorderFrom = 60;

    public static SceneObject Build() => new("Run")
    {
        new SceneObject("Camera", at: new Vector3(0, -1.2f, -10))
        {
            new Camera { CanvasUnits = CanvasUnits }, new HautVerrierInGameCamera(), new CameraShake(),
        },
        new SceneObject("Sea") { new Backdrop() },
        new SceneObject("Shade") { new FieldShade() },
        Core(),
        Border(),
        RunParticles.Build(),
        TextRendererParticleSystem.Build(),
        new SceneObject("HitSums") { new HitSums() },
        Level(),
    };

    /// <summary>The progress and the info line for the upper part of the HUD, placed on the reference canvas.</summary>
    public static SceneObject[] Texts()
    {
        var progress = new Label
        {
            Style = Kit.Fonts.Number(124).Lifted() with { LineHeight = 0.98f, IsUpperCase = true }, Anchor = TextAnchor.Top,
        };
        var info = new LevelProgressInfo { m_levelCounter = progress };
        Label title = Kit.Fonts.Label(34).Lifted().Says(), value = Kit.Fonts.Number(54).Lifted().Says();
        return
        [
            // A dungeon's title is long, and must not reach the counters on the left.
            progress.Shrinks(60).At(310, 118, 460, 260).With(info),
            new LevelInfoController { m_title = title, m_textValue = value }
                .At(190, 296, 700, 64, title.In(Box.Fit()), value.In(Box.Fit())).With(new Row { Spacing = 16 }),
            new RunIntro { m_progress = info }.Object,
        ];
    }

    /// <summary>Makes a ball on an object of its own.</summary>
    public static PlayerController Ball()
    {
        var look = new BallLook();
        var ball = new PlayerController
        {
            m_tuning = Resolver.Find<BallTuning>() ?? new BallTuning(), m_baseImage = look, m_cardAbilities = AbilityList.Templates,
        };
        _ = new SceneObject("Ball", tag: "Player", scale: 0.32f) { new CircleCollider(), new Body(), look, new Lantern(), ball };
        return ball;
    }

    /// <summary>The object in which levels are built: the controller of the run, the ball, and the parent of the rings.</summary>
    /// <param name="owner">Makes the controller from the ball and the label for hit points.</param>
    public static SceneObject Shell(string name, Func<PlayerController, Label, Component> owner)
    {
        var (ball, ringHp) = (Ball(), new Label { Style = Kit.Fonts.Number(64, Palette.Mist.Fade(0.55f)), Order = -5 });
        return new SceneObject(name)
        {
            owner(ball, ringHp),
            new SceneObject("Rings") { new RingsAnchor() },
            new SceneObject("RingHp", scale: 1 / CanvasUnits) { ringHp },
            ball.Object,
        };
    }

    static SceneObject Level() =>
        Shell("Level", static (ball, ringHp) => new LevelManager { m_player = ball, m_textRingHP = ringHp }).With(new SpikePlacer());

    /// <summary>Two toothed circles that turn against each other.</summary>
    static SceneObject Core()
    {
        CoreLook large = new(), small = new() { Radius = 0.36f, Teeth = 10, HasHub = true };
        SceneObject outer = new("Outer") { large }, inner = new("Inner") { small };
        return new SceneObject("Core")
        {
            outer, inner, new GrowCore { m_rotateObjects = [outer, inner], m_rotateObjectSpeed = [12, -20] },
            new Ember { m_core = [large, small] },
        };
    }

    /// <summary>Invisible walls on all sides, further out than any ring.</summary>
    static SceneObject Border()
    {
        var border = new SceneObject("Border");
        foreach (var side in (Vector2[])[Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY])
        {
            border.Add(new SceneObject("Side", at: new Vector3(side * (BorderFrom + 5), 0))
            {
                new BoxCollider { IsTrigger = true, Size = new Vector2(10) + (Vector2.One - Vector2.Abs(side)) * 2 * BorderFrom },
                new BorderTrigger(),
            });
        }
        return border;
    }
}
