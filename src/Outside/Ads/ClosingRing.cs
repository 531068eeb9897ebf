using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Outside;

/// <summary>Draws a countdown: a ring whose gap closes, with a ball at its end.</summary>
sealed class ClosingRing : Drawable
{
    const float Width = 16, Top = 90;

    /// <summary>How far the ring has closed, from 0 to 1.</summary>
    public float Closed;

    /// <summary>The number shown inside the ring.</summary>
    public int Seconds;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var (centre, radius) = (area.Centre, (area.Width - Width) / 2);
        painter.Circle(centre, area.Width / 2 + 8, Palette.Abyss0.Fade(0.6f));
        painter.Ring(centre, radius, Width, Palette.VioletLip);
        var sweep = -360 * Closed;
        if (Closed > 0) painter.Arc(centre, radius, Width, Top, sweep, Palette.Saffron);
        if (Closed >= 1) return;
        var ball = centre + Painter.Direction(Top + sweep) * radius;
        painter.Glow(ball, 70, Paint.Light(Palette.SaffronLo, 0.7f));
        painter.Circle(ball, 17, new Paint(Palette.White, Palette.SaffronHi));
    }
}
