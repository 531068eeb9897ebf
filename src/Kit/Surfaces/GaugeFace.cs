using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A round gauge of blocks, clockwise from the top: the lit ones are done, and the ball marks where they end.</summary>
public sealed class GaugeFace : Drawable
{
    public int Count = 18, Lit;

    static readonly Color s_dark = Color.Hex("#5A2A33"), s_light = Color.Mix(Palette.SaffronHi, Color.White, 0.45f);
    static readonly (float At, Color Color)[] s_ground =
        [(0, Color.Hex("#842233")), (0.45f, Color.Hex("#5C1A28")), (0.85f, Color.Hex("#331522")), (1, Color.Hex("#1F1320"))];

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = MathF.Min(area.Width, area.Height) / 2;
        var centre = area.Centre;
        painter.Circle(centre, radius, Palette.Abyss0);
        painter.Circle(centre, radius - 8, Color.Hex("#0B1C25"));
        painter.Radial(centre, radius * 0.74f, s_ground);
        float middle = radius * 0.81f, width = radius * 0.13f, step = 360f / Count;
        for (var i = 0; i < Count; i++)
        {
            var from = 90 - i * step - step * 0.12f;
            var sweep = -step * 0.76f;
            if (i < Lit) painter.Arc(centre, middle, width + 8, from + 1, sweep - 2, Palette.Abyss0, roundEnds: false);
            painter.Arc(centre, middle, width, from, sweep, i < Lit ? Palette.Saffron : s_dark, roundEnds: false);
            if (i >= Lit) continue;
            var margin = step * 0.04f;
            painter.Arc(centre, middle + width * 0.14f, width * 0.26f, from - margin, sweep + 2 * margin, s_light, roundEnds: false);
        }
        Spot(painter, centre + Painter.Direction(90 - Lit * step) * middle, width * 0.75f);
    }

    /// <summary>Draws the glowing ball as a marker.</summary>
    internal static void Spot(Painter painter, Vector2 at, float radius)
    {
        painter.Glow(at, radius * 6.5f, Paint.Light(Palette.SaffronLo, 0.8f));
        painter.Glow(at, radius * 3.2f, Palette.SaffronHi.Fade(0.9f));
        painter.Circle(at, radius + 2, Palette.LampDeep);
        painter.Circle(at, radius, new Paint(Color.White, Palette.SaffronHi));
    }
}
