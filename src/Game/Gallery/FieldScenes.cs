using System.Numerics;
using Spindrift.Ads;

namespace Spindrift.Gallery;

/// <summary>Scenes of a run's playing field, without its rules.</summary>
static class FieldScenes
{
    static readonly Color s_coral = Color.Hex("#FF4D6D"), s_magenta = Color.Hex("#F03CF0"), s_orange = Color.Hex("#FF8A4C");

    /// <summary>A run after a few rings: the ball has just hit the current one.</summary>
    internal static SceneObject Field()
    {
        var material = new RingMaterial();
        var scene = new SceneObject("Field")
        {
            new SceneObject("Camera", at: new Vector3(0, -2, -10)) { new Camera { CanvasUnits = 70 } },
            new SceneObject("Sea") { new Backdrop() },
            new SceneObject("Shade") { new FieldShade() },
            new SceneObject("Core", angle: 8) { new CoreLook { HasHub = true } },
            new SceneObject("Ball", at: new Vector3(1.71f, -1.24f, 0), scale: 0.32f) { new BallLook(), new Lantern(), new Flight() },
        };
        // Centre of the gap in degrees, its width in degrees, and the kind of ring.
        (float Angle, float Gap, RingMarks Marks)[] rings =
        [
            (262, 35, 0), (160, 36, 0), (112, 56, 0), (135, 40, 0), (95, 0, 0),
            (119, 0, RingMarks.Solid), (-2, 42, RingMarks.Bomb), (64, 32, 0),
        ];
        for (var i = 0; i < 34; i++)
        {
            var (angle, gap, marks) = i < rings.Length ? rings[i]
                : i % 8 == 5 ? (i * 77, 0, RingMarks.Solid) : (i * 137.5f, 34, i % 11 == 0 ? RingMarks.Bomb : 0);
            scene.Add(Ring(material, 2.62f + 0.5f * i, gap, angle, Colors(i), marks, i));
        }
        for (var i = 0; i < 3; i++) scene.Add(Spike(2.55f, 140 + i * 17));
        return scene;
    }

    /// <summary>A window of a run, opened over the field.</summary>
    internal static SceneObject Behind<T>() where T : UIDisplayWindow, new()
    {
        var scene = GalleryStage.Window<T>(Field(), after: 2.6f);
        scene.Add(AdsFeature.Managers());
        return scene;
    }

    /// <summary>Moves its object in from the upper left and stops there, so that the trail is visible.</summary>
    sealed class Flight : Component
    {
        Vector3 _end;
        float _time;

        protected override void Start() => _end = Object.Position;

        protected override void Update()
        {
            _time += Time.Delta;
            Object.Position = _end + new Vector3(-9.6f, 7.4f, 0) * MathF.Max(0, 0.99f - _time);
        }
    }

    static Gradient Colors(int i)
    {
        Color[] order = (i % 3) switch
        {
            0 => [s_magenta, s_coral, s_orange],
            1 => [s_coral, s_orange, s_magenta],
            _ => [s_orange, s_magenta, s_coral],
        };
        var gradient = new Gradient();
        gradient.SetKeys([new(order[0], 0), new(order[1], 0.45f), new(order[2], 0.9f)], [new(1, 0)]);
        return gradient;
    }

    static SceneObject Ring(
        RingMaterial material, float scale, float gap, float angle, Gradient colors, RingMarks marks, int depth, float width = 0.15f)
    {
        var line = new RingLine
        {
            Material = material, Width = (marks & RingMarks.Solid) != 0 ? width * 1.8f : width,
            Gradient = colors, Marks = marks, Depth = depth,
        };
        var points = new Vector3[101];
        for (var i = 0; i <= 100; i++) points[i] = new Vector3(Painter.Direction(gap / 2 + i * (360 - gap) / 100), 0);
        line.SetPoints(points);
        return new SceneObject("Ring", scale: scale, angle: angle) { line };
    }

    /// <summary>Every kind and state of a ring: small ones from the kit, and below them the same rings as in a run.</summary>
    internal static SceneObject Rings() => new("Rings")
    {
        new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        Kinds(radius: 0.49f, width: 0.11f, static i => new Vector3(-6.5f + i * 1.44f, 8, 0)),
        Kinds(radius: 1.7f, width: 0.15f, static i => new Vector3(-5 + i % 3 * 5, 4 - i / 3 * 4.6f, 0)),
    };

    /// <summary>One ring of every kind: open, solid, bomb, spikes, gate, clock, hit, frost, burn, slow.</summary>
    internal static IEnumerable<SceneObject> Kinds(float radius, float width, Func<int, Vector3> place)
    {
        RingMaterial material = new(), hit = new();
        hit.Properties.Set(RingMaterial.Flash, 1);
        Color frost = DuelSideTint.FrostRingDefault, burn = DuelSideTint.BurnRingDefault;
        RingMarks[] kinds =
            [0, RingMarks.Solid, RingMarks.Bomb, 0, RingMarks.Gate, RingMarks.Clock, 0, RingMarks.Frost, RingMarks.Burn, 0];
        for (var i = 0; i < kinds.Length; i++)
        {
            var colors = kinds[i] switch
            {
                RingMarks.Frost => new Gradient(frost, frost),
                RingMarks.Burn => new Gradient(burn, burn),
                _ => Colors(i),
            };
            var ring = Ring(i == 6 ? hit : material, radius, kinds[i] == RingMarks.Solid ? 0 : 40, 45, colors, kinds[i], depth: 1, width);
            ring.Position = place(i);
            for (var k = 0; i == 3 && k < 3; k++) ring.Add(Spike(0.94f, 190 + k * 35, scale: 1 / MathF.Sqrt(radius * 1.7f)));
            if (i == 9) ring.Add(new SceneObject("Slow") { SlowLine(ring.Get<RingLine>()!) });
            yield return ring;
        }
    }

    /// <summary>A spike on a circle that points inwards.</summary>
    static SceneObject Spike(float radius, float angle, float scale = 1) =>
        new("Spike", at: new Vector3(Painter.Direction(angle) * radius, 0), angle: angle + 90, scale: scale) { new SpikeLook() };

    static LineRenderer SlowLine(RingLine ring)
    {
        var color = DuelSideTint.SlowRingDefault.Fade(0.35f);
        var colors = new Gradient(color, color);
        var line = new LineRenderer { Material = new SlowMaterial(), Width = ring.Width * 2.6f, Gradient = colors, Order = 1 };
        line.SetPoints(ring.Points);
        return line;
    }

    internal static SceneObject Ball() => new("Ball")
    {
        new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        new SceneObject("Ball", scale: 0.32f) { new BallLook(), new Lantern() },
    };
}
