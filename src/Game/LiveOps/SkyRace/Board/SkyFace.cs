using System.Numerics;

namespace Spindrift.LiveOps;

/// <summary>The race's sky, with rings around the sun and drifting clouds. It draws beyond its box, so it needs a mask.</summary>
sealed class SkyFace : Drawable
{
    const int Slices = 48;

    static readonly Paint s_sky = new(Color.Hex("#0B3758"), Color.Hex("#1C6690"), 0.45f, Color.Hex("#6FB3B4"));

    /// <summary>Positions are shares of the box. Larger clouds are nearer and faster.</summary>
    static readonly (float X, float Y, float Width, float Alpha)[] s_clouds =
    [
        (0.43f, 0.865f, 210, 0.16f), (0.58f, 0.7f, 170, 0.14f), (0.33f, 0.6f, 200, 0.14f), (0.05f, 0.51f, 200, 0.2f),
        (0.15f, 0.79f, 300, 0.2f), (0.88f, 0.41f, 260, 0.2f), (0.13f, 0.16f, 340, 0.34f), (0.5f, 0.13f, 320, 0.28f),
        (0.92f, 0.13f, 300, 0.3f),
    ];

    /// <summary>The upper edge of a cloud of width 1.</summary>
    static readonly Vector2[] s_outline = Outline((0.13f, 0.1f, 0.13f), (0.3f, 0.2f, 0.18f), (0.52f, 0.3f, 0.22f), (0.72f, 0.2f, 0.17f),
        (0.87f, 0.1f, 0.13f));

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        painter.Fill(area, s_sky);
        for (var radius = 180; radius < 1100; radius += 130)
            painter.Arc(new(area.Right - 50, area.Top - 50), radius, 3, 160, 130, Palette.Lamp.Fade(0.07f), roundEnds: false);

        painter.Use(null);
        foreach (var (x, y, width, alpha) in s_clouds)
        {
            var left = (float)((x * area.Width + width / 2 + Time.UnscaledNow * width / 32) % (area.Width + width)) - width;
            DrawCloud(painter, new(area.X + left, area.Y + y * area.Height), width, Ink.Pack(Palette.Lamp.Fade(alpha), painter.Alpha));
        }
    }

    /// <summary>Draws a cloud in vertical slices with a soft edge. Overlapping discs would show through each other.</summary>
    static void DrawCloud(Painter painter, Vector2 foot, float width, uint ink)
    {
        var rim = new Vector2(0, 2.5f);
        for (var i = 0; i < Slices; i++)
        {
            Vector2 a = foot + s_outline[i] * width, b = foot + s_outline[i + 1] * width;
            painter.Quad(a with { Y = foot.Y }, b with { Y = foot.Y }, b, a, ink, ink, ink, ink);
            painter.Quad(a, b, b + rim, a + rim, ink, ink, 0, 0);
        }
    }

    static Vector2[] Outline(params (float X, float Y, float Radius)[] puffs)
    {
        var points = new Vector2[Slices + 1];
        for (var i = 0; i <= Slices; i++)
        {
            points[i].X = 0.5f - 0.5f * MathF.Cos(MathF.PI * i / Slices);       // points are closer together where the edge is steep
            foreach (var (x, y, radius) in puffs)
            {
                var squared = radius * radius - (points[i].X - x) * (points[i].X - x);
                if (squared > 0) points[i].Y = Math.Max(points[i].Y, y + MathF.Sqrt(squared));
            }
        }
        return points;
    }
}
