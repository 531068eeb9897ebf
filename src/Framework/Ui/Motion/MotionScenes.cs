/*
 * Builds two gallery stages, one of things that move and one of masks. Each stacks titled panels
 * made by Shelf, and the other helpers return objects already wired with their components, placed
 * relative to their panel. Motion that should begin unprompted is handed to GalleryStage.Does or
 * left to an animator; the rest waits for a press or a drag. The shelves are placed by hand with
 * gaps of 30, so a changed height means moving those below: 60 + 340 + 30 = 430.
 */
using System.Numerics;

namespace Spindrift.Framework;

static class MotionScenes
{
    /// <summary>
    /// Both margins and the width fill the canvas: 40 + 1000 + 40 = 1080.
    /// </summary>
    const float Margin = 40, Width = 1000;

    /// <summary>Objects to watch, press and drag.</summary>
    internal static SceneObject Moves() => GalleryStage.Showing(
        Shelf(60, 340, "Named animations: press the chest", Chest()),
        Shelf(430, 340, "An animator that idles by chance", Idler(200), Idler(420), Idler(640)),
        Shelf(800, 320, "Toggles", Tabs(Icons.Coin, Icons.Gem, Icons.Key, Icons.Crown)),
        Shelf(1150, 300, "Drag the key to the lock", KeyAndLock()),
        Shelf(1480, 380, "A vortex", Vortex()));

    /// <summary>Shows round masks, a moving hole, a blurred screenshot, and world particles in front of the canvas.</summary>
    internal static SceneObject Masks()
    {
        var spot = new SceneObject("Spot", Box.Of(260, 260));
        // Stays transparent until the screenshot exists, since it has no sprite before that.
        var photograph = new Image { KeepsAspect = true, Color = Color.Clear };
        var camera = new Camera { Order = 1, Layers = 1 << 5, CanvasUnits = 100 };
        var stage = GalleryStage.Showing(
            Shelf(60, 440, "Round masks", Porthole(50, float.MaxValue, 0), Porthole(355, 50, 0), Porthole(675, 24, 8)),
            Shelf(530, 480, "A hole", Treasures(),
                new Image { Color = Palette.Dim }.At(20, 90, 960, 370, spot).With(new Hole { Shape = spot })),
            Shelf(1040, 340, "A camera in front of the canvas"),
            Shelf(1410, 450, "Its photograph, blurred", photograph.At(20, 90, 960, 340)));
        stage.GetBelow<Canvas>(inactive: true)!.Camera = camera;
        // The stage's own camera leaves out layer 5, so only the front camera draws the sparks.
        // This lookup has to come before the front camera is added below, or it could find that
        // one instead.
        stage.GetBelow<Camera>(inactive: true)!.Layers = ~camera.Layers;
        var sparks = new SceneObject("Sparks", at: new Vector3(0, -2.9f, 0), layer: 5)
        {
            new ParticleSystem
            {
                PlaysOnStart = true, Loops = true, Rate = 60, StartSpeed = 1.2f, StartSize = 0.24f, StartColor = Palette.Saffron,
                SizeOverLifetime = Curve.Line(1, 0), IsLight = true,
            },
        };
        stage.Add([new SceneObject("Front", at: new Vector3(0, 0, -10)) { camera }, sparks]);
        // The hole swings between the outer treasures: from the middle at 480, 330 to either side
        // gives 150 and 810, the centres of the coin (60 + 90) and the gem (720 + 90).
        stage.Add(GalleryStage.Does(() => spot.Box.SlideTo(new(330, 0), 1.6f).From(new Vector2(-330, 0)).PingPong()));
        stage.Add(GalleryStage.Does(after: 1, what: () =>
        {
            photograph.Sprite = UITools.CreateSprite(UITools.BlurTexture(UITools.MakeScreenShot(sparks), 12));
            photograph.Color = Color.White;
        }));
        return stage;
    }

    /// <summary>
    /// The title takes up 20 to 70 from the top, so things should be placed lower than that.
    /// </summary>
    static SceneObject Shelf(float y, float height, string title, params SceneObject[] things) =>
        new PanelFace { Radius = 30 }.At(Margin, y, Width, height, [Fonts.Label(36).Says(title).At(0, 20, Width, 50), .. things]);

    static SceneObject Chest()
    {
        var icon = new Icon(Icons.ChestEpic);
        var animations = new NamedAnimations { ["show"] = static o => o.PopIn(), ["open"] = Open };
        return icon.At(390, 90, 220, 220).With(animations).With(new Button(() => animations.StartAnimation("open")))
            .With(GalleryStage.Does(() => animations.StartAnimation("show")));

        IEnumerator Open(SceneObject o)
        {
            // A press during or after opening restarts this coroutine, so the closed chest has to
            // be put back first. Likewise the shake starts from an explicit zero, because a halted
            // tween leaves the angle where it was.
            icon.Name = Icons.ChestEpic;
            yield return o.TurnTo(8, 0.06f).From(Vector3.Zero).PingPong(3);
            icon.Name = Icons.OpenEpic;
            yield return o.PopIn();
        }
    }

    /// <summary>
    /// The position also sets the breathing time, 0.85, 1.125 and 1.4 for the three stars, so they
    /// drift out of step. The highest random number, 1, must match the states rand0 and rand1. As
    /// no trigger repeats, these two alternate after a random first choice, made once the first
    /// breath is over.
    /// </summary>
    static SceneObject Idler(float x) => new Icon(Icons.Star).At(x, 140, 160, 160).With(new Animator
    {
        States =
        [
            new("idle", new AnimationClip("breathe", 0.6f + x / 800, loops: true).Moves(Channel.Scale, (0, 1), (0.5f, 1.08f), (1, 1)),
                new RandomTrigger { maxRandomNumber = 1, idlePeriod = 2 }),
            new("rand0", new AnimationClip("hop", 0.45f).Moves(Channel.Y, (0, 0), (0.5f, 56), (1, 0))),
            new("rand1", new AnimationClip("wag", 0.6f).Moves(Channel.Angle, (0, 0), (0.25f, 24), (0.7f, -24), (1, 0))),
        ],
        Transitions =
        [
            Transition.On("rand0", fade: 0.1f), Transition.On("rand1", fade: 0.1f),
            Transition.After("rand0", "idle"), Transition.After("rand1", "idle"),
        ],
    });

    /// <summary>
    /// Four toggles of 230 fill the bar's 920, so another number of icons needs other widths. The
    /// mark has the size and place of the first toggle, which is the one that starts selected.
    /// </summary>
    static SceneObject Tabs(params string[] icons)
    {
        var group = new ToggleGroup();
        var mark = new PlateFace { Radius = 28, Tones = Tones.Neutral }.At(0, 0, 230, 190);
        var bar = new WellFace().At(40, 95, 920, 190, mark).With(group);
        for (var i = 0; i < icons.Length; i++)
        {
            var toggle = new Toggle { Group = group, Value = i == 0 };
            var icon = new Icon(icons[i]).At(60, 50, 110, 110);
            bar.Add(toggle.At(230 * i, 0, 230, 190, icon)
                .With(new ToggleIconTextTween { toggle = toggle, iconTransform = icon, iconMoveDistance = 20, animationDuration = 0.15f }));
        }
        return bar.With(new ToggleSelectionAnimator { toggleGroup = group, selectionImage = mark, animationDuration = 0.15f });
    }

    /// <summary>
    /// Dropping the key within one world unit, 100 canvas units, of the lock shows the reaction,
    /// whose event shrinks the lock, and then destroys the key's object. After a miss the key
    /// glides back.
    /// </summary>
    static SceneObject[] KeyAndLock()
    {
        var target = new Icon(Icons.Lock).At(700, 100, 160, 160);
        var key = new DraggableUIObject();
        var opened = new HotSpotActionReaction();
        opened.onHotSpotDragCompleted += () => target.ScaleTo(0, Motion.PopTime).Ease(Ease.QuadIn);
        var action = new DraggableAction
        {
            clickable = key, target = target, allowableDistance = 1, needReturn = true,
            positiveReaction = opened, destroyAfterComplete = true,
        };
        return [target.With(opened), new Icon(Icons.Key).At(140, 100, 160, 160).With(key).With(action)];
    }

    static SceneObject Vortex()
    {
        const int Coins = 8;
        const float Radius = 115, Seconds = 1.1f;
        var centre = new SceneObject("Vortex", Box.At(Width / 2, 225, 0, 0));
        var coins = Enumerable.Range(0, Coins).Select(static _ => new Icon(Icons.Coin).In(Box.Of(60, 60))).ToArray();
        centre.Add(coins);
        return centre.With(GalleryStage.Does(Swirl));

        void Swirl()
        {
            for (var i = 0; i < Coins; i++)
            {
                // Each round puts the coins back on the circle, 45 degrees apart, because the last
                // one moved and shrank them. Places are in canvas units, whereas the vortex below
                // gets its radius multiplied by the screen scale.
                coins[i].Box!.Place = TweenVortex.GetRotatedPoint(new Vector2(Radius, 0), i * MathF.Tau / Coins, clockwise: true);
                coins[i].ScaleTo(0, Seconds).From(1).Ease(Ease.CubicIn);
            }
            TweenVortex.SimpleVortex(coins, centre, Seconds, Radius * Screen.Scale, clockwise: true);
            // The extra 0.1 lets the tweens of 1.1 seconds end before the next round resets the
            // coins.
            centre.Later(Seconds + 0.1f, Swirl);
        }
    }

    /// <summary>
    /// The contents overhang the 280 wide mask on purpose, to make the clipping visible: the text
    /// runs from -160 to 440. The angle is set on the mask's object, so the contents turn with it.
    /// </summary>
    static SceneObject Porthole(float x, float radius, float angle)
    {
        var porthole = new RoundMask { Radius = radius }.At(x, 110, 280, 280,
            new Image { Color = Palette.Violet }.In(Box.Fill()),
            new Icon(Icons.ChestRare).At(-40, -10, 300, 300),
            Fonts.Display(90).Lifted().Says("Porthole").At(-160, 170, 600, 110));
        porthole.Angle = angle;
        return porthole;
    }

    /// <summary>
    /// Has the same box as the dim image laid over it in Masks; keep the two equal, or the hole no
    /// longer lines up with the treasures.
    /// </summary>
    static SceneObject Treasures() => new("Treasures", Box.At(20, 90, 960, 370))
    {
        new Image { Color = Palette.Azure },
        new Icon(Icons.Coin).At(60, 95, 180, 180), new Icon(Icons.Crown).At(390, 95, 180, 180), new Icon(Icons.Gem).At(720, 95, 180, 180),
    };
}
