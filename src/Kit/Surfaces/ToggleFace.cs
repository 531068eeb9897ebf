using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Kit;

/// <summary>A switch whose knob slides from the left, off, to the right, on.</summary>
public sealed class ToggleFace : Drawable
{
    static readonly Paint s_on = new(Palette.MintLo, Palette.Mint);

    /// <summary>Position of the knob: 0 is off, 1 is on, between them it slides.</summary>
    public float Value;

    protected override void Draw(Painter painter)
    {
        var area = Object.Box!.Rect;
        var radius = area.Height / 2;
        Relief.Outline(painter, area, radius, 4);
        painter.Round(area, radius, Palette.Abyss3);
        painter.Round(area, radius, s_on.Fade(Value));
        var knob = radius - 5;
        var at = new Vector2(area.X + radius + (area.Width - 2 * radius) * Value, area.Centre.Y);
        painter.Circle(at, knob, Color.Mix(Palette.SteelLo, Palette.Lamp, Value));
        if (Value <= 0.5f) return;
        var size = knob * 0.42f;
        ReadOnlySpan<Vector2> check = [at - new Vector2(size, 0), at - new Vector2(0.25f, 0.75f) * size, at + new Vector2(1, 0.75f) * size];
        painter.Line(check, 6, Palette.MintLo.Fade(Value * 2 - 1));
    }
}
