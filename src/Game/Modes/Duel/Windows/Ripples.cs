namespace Spindrift.Modes;

/// <summary>Thin open rings that turn around the middle of the box and fade outwards.</summary>
sealed class Ripples : Drawable
{
    const float Spacing = 44, Width = 9;

    public Color Color;

    /// <summary>Radii of the innermost and outermost ring.</summary>
    public float From = 236, To = 460;

    protected override void Draw(Painter painter)
    {
        var time = (float)(Time.UnscaledNow % 3600);
        for (var (radius, i) = (From, 0); radius <= To; radius += Spacing, i++)
        {
            var left = 1 - (radius - From) / (To - From + Spacing);
            var turn = i * 137 + time * (i % 2 == 0 ? 16 : -11);
            painter.Arc(Object.Box!.Rect.Centre, radius, Width, turn % 360, 320, Color.Fade(left * MathF.Sqrt(left)));
        }
    }
}
