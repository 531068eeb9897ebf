using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>
/// Darkens the field behind the HUD, at the top and the bottom, and a wide window around the rings.
/// </summary>
public sealed class FieldShade : Drawable
{
    /// <summary>The heights of the dark areas in canvas units.</summary>
    public float Top = 440, Bottom = 760;

    /// <summary>The darkness at the sides of a wide window.</summary>
    public float Side = 0.55f;

    const float FreeWhenWide = 200;

    /// <summary>The darkness between the window's edge, at 0, and the open field, at 1.</summary>
    static readonly (float Way, float Dark)[] s_top = [(0, 0.92f), (0.25f, 0.74f), (0.45f, 0.66f), (0.6f, 0.42f), (0.75f, 0.2f), (1, 0)],
        s_bottom = [(0, 1), (0.45f, 0.94f), (0.63f, 0.75f), (0.75f, 0.55f), (0.88f, 0.28f), (1, 0)];

    /// <summary>The darkness, as a share of that at the sides, for each distance from the rings' centre in canvas units.</summary>
    static readonly (float Reach, float Dark)[] s_round = [(540, 0), (660, 0.12f), (800, 0.45f), (940, 0.78f), (1100, 1), (0, 1)];

    public FieldShade() => (Sorting, Order) = (SortingLayer.Front, 100);

    protected override void Draw(Painter painter)
    {
        var centre = new Vector2(painter.Place.M31, painter.Place.M32);
        painter.Place = Matrix3x2.Identity;
        painter.Use(FieldSheet.Current.Texture);
        float scale = Screen.Scale, width = Screen.Width, height = Screen.Height;
        if (Screen.CanvasWidth * scale < width - 1) Round(painter, centre, scale);
        Band(painter, width, height, height - Top * scale, s_top);
        // With more width less of the HUD stands above the upgrades.
        var free = Math.Clamp(4 * (width / height - 1), 0, 1);
        Band(painter, width, 0, (Bottom - FreeWhenWide * free) * scale, s_bottom);
    }

    /// <summary>Darkens a wide window towards its sides, in circles around the rings.</summary>
    void Round(Painter painter, Vector2 centre, float scale)
    {
        const int Spokes = 64;
        var steps = s_round.Length;
        var farthest = new Vector2(Screen.Width, Screen.Height).Length();
        var patch = painter.Take((Spokes + 1) * steps, Spokes * (steps - 1) * 6);
        for (var i = 0; i <= Spokes; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Spokes);
            for (var k = 0; k < steps; k++)
            {
                var (reach, dark) = s_round[k];
                var at = centre + new Vector2(cos, sin) * (k == steps - 1 ? farthest : reach * scale);
                patch.Vertices[i * steps + k] = new Vertex(at, FieldSheet.White, Ink.Pack(Palette.Abyss0, dark * Side * painter.Alpha));
            }
        }
        Painter.StripIndices(patch, Spokes + 1, steps);
    }

    static void Band(Painter painter, float width, float edge, float end, (float Way, float Dark)[] steps)
    {
        var patch = painter.Take(steps.Length * 2, (steps.Length - 1) * 6);
        for (var i = 0; i < steps.Length; i++)
        {
            var ink = Ink.Pack(Palette.Abyss0, steps[i].Dark * painter.Alpha);
            var y = edge + (end - edge) * steps[i].Way;
            patch.Vertices[i * 2] = new Vertex(new Vector2(0, y), FieldSheet.White, ink);
            patch.Vertices[i * 2 + 1] = new Vertex(new Vector2(width, y), FieldSheet.White, ink);
        }
        Painter.StripIndices(patch, steps.Length, 2);
    }
}
