using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A bar that fills from the left.</summary>
public sealed class BarFace : Drawable
{
    static readonly Color s_line = Palette.Foam.Fade(0.2f);

    /// <summary>0 to 1.</summary>
    public float Value;

    public Tones Tones = Tones.Primary;

    /// <summary>Multiplies the tones.</summary>
    public Color Color = Color.White;

    /// <summary>Turns mint when it is full.</summary>
    public bool ShowsFull;

    /// <summary>Space around the filled part.</summary>
    public float Inset = 4;

    /// <summary>Off for the thin bars on cards.</summary>
    public bool HasLine = true;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        if (HasLine) painter.Round(area.Grown(3), 1000, s_line);
        painter.Round(area, 1000, Palette.Abyss0.Fade(HasLine ? 1 : 0.6f));
        var inner = area.Grown(-Inset);
        var width = inner.Width * Math.Clamp(Value, 0, 1);
        if (width <= 0) return;
        // A nearly empty bar shows a dot, cut where it ends.
        var tones = ShowsFull && Value >= 1 ? Tones.Buy : Tones;
        painter.Round(inner with { Width = MathF.Max(width, MathF.Min(inner.Height, inner.Width)) }, 1000, tones.Paint(Color));
    }
}
