using System.Numerics;

namespace Spindrift.Modes;

/// <summary>The rival's half of the search screen: everything below a diagonal cut through the middle of the box, with rays.</summary>
sealed class RivalHalf : Drawable
{
    const float Slope = 0.204f, Raised = 34, RayLength = 1300;
    const int Rays = 13;

    static readonly Color s_ground = Color.Hex("#43151F");
    static readonly (float, Color)[] s_light = [(0, Color.Hex("#A63446")), (1, Color.Hex("#A63446").Fade(0))];

    /// <summary>The origin of the rays, relative to the middle.</summary>
    public Vector2 Source;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect.Grown(20);
        Vector2 left = OnCut(area.X), right = OnCut(area.Right);
        painter.Polygon([new(area.X, MathF.Min(area.Y, left.Y)), new(area.Right, area.Y), right, left], s_ground);
        painter.Radial(Source, Below(Source) * 0.97f, s_light);

        painter.Use(null);
        var ink = Ink.Pack(Palette.Coral.Fade(0.2f), painter.Alpha);
        var turn = (float)(Time.UnscaledNow * -0.07 % Math.Tau);
        for (var i = 0; i < Rays; i++)
        {
            var from = turn + MathF.Tau * i / Rays;
            Vector2 a = End(from), b = End(from + MathF.PI / Rays * 0.8f);
            painter.Quad(Source, Source, b, a, ink, ink, Faded(b), Faded(a));
        }
        painter.Line(left, right, 30, Palette.Abyss0);
        painter.Line(left, right, 14, Palette.Lamp);

        uint Faded(Vector2 end) => Ink.Fade(ink, MathF.Max(0, 1 - Vector2.Distance(end, Source) / RayLength));
    }

    static Vector2 OnCut(float x) => new(x, Raised + Slope * x);

    static float Below(Vector2 point) => OnCut(point.X).Y - point.Y;

    /// <summary>The end of a ray, which never crosses the cut.</summary>
    Vector2 End(float angle)
    {
        var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        var climb = way.Y - Slope * way.X;
        return Source + way * (climb > 0 ? MathF.Min(RayLength, Below(Source) / climb) : RayLength);
    }
}
