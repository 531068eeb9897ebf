using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>Shows that something takes time: a ring with a gap that turns in the middle of its box.</summary>
public sealed class BusyFace : Drawable, IColored
{
    const float TurnTime = 0.9f;

    public float Radius = 28;

    /// <summary>How much it darkens its box, 0 to 1.</summary>
    public float Dims;

    public Color Color { get; set; } = Color.White;

    protected override void Draw(Painter painter)
    {
        if (Color.A <= 0) return;
        var (area, width) = (Object.Box!.Rect, Radius * 0.28f);
        if (Dims > 0) painter.Fill(area, Palette.Abyss0.Fade(Dims * Color.A));
        var angle = -360 * (float)(Time.UnscaledNow % TurnTime) / TurnTime;
        painter.Ring(area.Centre, Radius, width * 1.7f, Palette.Abyss0.Fade(0.8f * Color.A));
        painter.Arc(area.Centre, Radius, width, angle, 260, Palette.Saffron * Color);
    }
}
