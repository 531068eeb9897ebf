using System.Numerics;
using Spindrift.Engine;
using Spindrift.Gameplay;
using Spindrift.Kit;

namespace Spindrift.Gallery;

/// <summary>The field of a run without its rules.</summary>
static class FieldScenes
{
    static readonly Color s_coral = Color.Hex("#FF4D6D"), s_magenta = Color.Hex("#F03CF0"), s_orange = Color.Hex("#FF8A4C");

    /// <summary>A run as it stands after a few rings: the ball has just hit the current one.</summary>
    internal static SceneObject Field()
    {
        var material = new RingMaterial();
        var scene = new SceneObject("Field")
        {
            new SceneObject("Camera", at: new Vector3(0, -2, -10)) { new Camera { CanvasUnits = 70 } },
            new SceneObject("Sea") { new Backdrop() },
            new SceneObject("Shade") { new FieldShade() },
            new SceneObject("Core", angle: 8) { new CoreLook { HasHub = true } },
            new SceneObject("Ball", at: new Vector3(1.71f, -1.24f, 0), scale: 0.32f) { new BallLook(), new Lantern() },
        };
        (float Gap, float Angle, RingMarks Marks)[] rings =
        [
            (35, -85, 0), (32, 140, 0), (34, 178, 0), (30, 110, 0), (33, 152, 0), (0, 117, RingMarks.Solid), (34, 8, RingMarks.Bomb), (32, 165, 0),
        ];
        for (var i = 0; i < 34; i++)
        {
            var (gap, angle, marks) = i < rings.Length ? rings[i]
                : i % 8 == 5 ? (0, i * 77, RingMarks.Solid) : (34, i * 137.5f, i % 11 == 0 ? RingMarks.Bomb : 0);
            scene.Add(Ring(material, 2.62f + 0.5f * i, gap, angle, Colors(i), marks, i));
        }
        return scene;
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
            Material = material, Width = (marks & RingMarks.Solid) != 0 ? width * 1.8f : width, Gradient = colors, Marks = marks, Depth = depth,
        };
        var points = new Vector3[101];
        for (var i = 0; i <= 100; i++)
        {
            var (sin, cos) = MathF.SinCos((gap / 2 + i * (360 - gap) / 100) * MathF.PI / 180);
            points[i] = new Vector3(cos, sin, 0);
        }
        line.SetPoints(points);
        return new SceneObject("Ring", scale: scale, angle: angle) { line };
    }

    internal static SceneObject Rings()
    {
        var scene = new SceneObject("Rings")
        {
            new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
            new SceneObject("Sea") { new Backdrop() },
        };
        return scene;
    }

    internal static SceneObject Ball() => new("Ball")
    {
        new SceneObject("Camera", at: new Vector3(0, 0, -10)) { new Camera { CanvasUnits = 70 } },
        new SceneObject("Sea") { new Backdrop() },
        new SceneObject("Ball", scale: 0.32f) { new BallLook(), new Lantern() },
    };
}
