namespace Spindrift.Engine;

/// <summary>
/// The fill of a shape: one colour, or a gradient from top to bottom. The painter also multiplies
/// it by <see cref="Painter.Alpha"/>; colours packed by hand must contain that already.
/// </summary>
public readonly struct Paint
{
    /// <summary>Packed colours at the top, at <see cref="Bend"/> and at the bottom.</summary>
    public readonly uint Top, Middle, Bottom;

    /// <summary>Where the middle colour lies, as a share of the way down; 0 when there is none.</summary>
    public readonly float Bend;

    public Paint(in Color top, in Color bottom) => (Top, Bottom) = (Ink.Pack(top), Ink.Pack(bottom));

    public Paint(in Color top, in Color middle, float bend, in Color bottom)
        : this(top, bottom) => (Middle, Bend) = (Ink.Pack(middle), bend);

    Paint(uint top, uint middle, float bend, uint bottom) => (Top, Middle, Bend, Bottom) = (top, middle, bend, bottom);

    public static implicit operator Paint(in Color color) => new(color, color);

    /// <summary>A paint that adds its colour to what is below, as light does.</summary>
    public static Paint Light(in Color color, float strength = 1)
    {
        var packed = Ink.Light(color, strength);
        return new Paint(packed, 0, 0, packed);
    }

    public bool IsFlat => Top == Bottom && Bend <= 0;

    public bool IsClear => (Top | Middle | Bottom) == 0;

    public Paint Fade(float alpha) => alpha >= 1 ? this
        : new Paint(Ink.Fade(Top, alpha), Ink.Fade(Middle, alpha), Bend, Ink.Fade(Bottom, alpha));

    /// <summary>The packed colour at a share of the way down.</summary>
    public uint At(float down)
    {
        if (IsFlat) return Top;
        if (Bend <= 0) return Ink.Mix(Top, Bottom, down);
        return down < Bend ? Ink.Mix(Top, Middle, down / Bend) : Ink.Mix(Middle, Bottom, (down - Bend) / (1 - Bend));
    }
}
