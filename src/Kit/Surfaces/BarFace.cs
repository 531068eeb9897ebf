using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A progress bar that fills from the left.</summary>
public sealed class BarFace : Drawable
{
    static readonly Color s_line = Palette.Foam.Fade(0.2f);

    /// <summary>The filled share, 0 to 1.</summary>
    public float Value;

    public Tones Tones = Tones.Primary;

    /// <summary>A tint that is multiplied with the bar's colours.</summary>
    public Color Color = Color.White;

    /// <summary>Replaces the colours: a gradient from left to right that moves along the bar.</summary>
    public Color[]? Stream;

    /// <summary>How far the colours of the stream have moved to the right, counted in colours. The first follows the last.</summary>
    public float Streamed;

    /// <summary>Whether it turns mint when it is full.</summary>
    public bool ShowsFull;

    /// <summary>Space around the filled part.</summary>
    public float Inset = 4;

    /// <summary>Whether it has an outline. The thin bars on cards have none.</summary>
    public bool HasLine = true;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        if (HasLine) painter.Round(area.Grown(3), 1000, s_line);
        painter.Round(area, 1000, Palette.Abyss0.Fade(HasLine ? 1 : 0.6f));
        var inner = area.Grown(-Inset);
        var width = inner.Width * Math.Clamp(Value, 0, 1);
        if (width <= 0) return;
        // A nearly empty bar shows a dot, cut off at its end.
        var filled = inner with { Width = MathF.Max(width, MathF.Min(inner.Height, inner.Width)) };
        var tones = ShowsFull && Value >= 1 ? Tones.Buy : Tones;
        if (Stream is { Length: > 0 }) DrawStream(painter, filled);
        else painter.Round(filled, 1000, tones.Paint(Color));
    }

    /// <summary>The colour of the stream at a share of the width.</summary>
    public Color StreamAt(float share)
    {
        if (Stream is not { Length: > 0 } colors) return Color;
        var at = share * (colors.Length - 1) - Streamed;
        var before = MathF.Floor(at);
        var i = (int)before % colors.Length;
        if (i < 0) i += colors.Length;
        return Color.Mix(colors[i], colors[(i + 1) % colors.Length], at - before);
    }

    void DrawStream(Painter painter, Rect area)
    {
        const int Pieces = 24;
        const float Overlap = 2;
        var end = area.Height / 2;
        painter.Round(area with { Width = end + Overlap }, new Corners(end, 0, 0, end), StreamAt(0));
        painter.Round(
            area with { X = area.Right - end - Overlap, Width = end + Overlap }, new Corners(0, end, end, 0), StreamAt(1));
        float left = area.X + end, step = (area.Width - 2 * end) / Pieces;
        var color = Ink.Fade(Ink.Pack(StreamAt(0)), painter.Alpha);
        for (var i = 1; i <= Pieces; i++, left += step)
        {
            var next = Ink.Fade(Ink.Pack(StreamAt((float)i / Pieces)), painter.Alpha);
            painter.Quad(new Vector2(left, area.Y), new(left + step, area.Y), new(left + step, area.Top), new(left, area.Top),
                color, next, next, color);
            color = next;
        }
    }
}
