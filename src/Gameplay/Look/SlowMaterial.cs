using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Draws wide dashes over a ring that is slowed down, in the colours of the line.</summary>
public sealed class SlowMaterial : Material
{
    /// <summary>World units from one dash to the next, and the share of it that is covered.</summary>
    const float Step = 0.62f, Share = 0.56f;

    /// <summary>Multiplies the alpha of the dashes. The effect's own alpha, between 0.1 and 0.3, is too weak for them.</summary>
    const float Strength = 2;

    public SlowMaterial() => Properties.Set("_Color", new Color(0.95f, 0, 1));

    public override void Draw(LineRenderer line, Painter painter)
    {
        var first = line.Points[0];
        var last = line.Points[^1];
        var start = MathF.Atan2(first.Y, first.X);
        var sweep = MathF.Atan2(last.Y, last.X) - start;
        if (sweep < 0.01f) sweep += MathF.Tau;
        var radius = first.Length();
        var worldRadius = radius * line.Width / line.LocalWidth;
        var count = Math.Clamp((int)(worldRadius * sweep / Step), 9, 120);
        var half = line.LocalWidth / 2 / painter.Pixel;
        var length = radius * sweep / count * Share / 2 / painter.Pixel;
        var ink = Ink.Pack(line.Gradient.At(0), Strength * painter.Alpha);
        var centre = painter.ToPixels(Vector2.Zero);
        painter.Use(FieldSheet.Current.Texture);
        var dashes = new Stamps(painter.Take(count * 4, count * 6));
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(start + sweep * (i + 0.5f) / count);
            var at = painter.ToPixels(new Vector2(cos, sin) * radius);
            dashes.Add(FieldSheet.Bar, at, Vector2.Normalize(at - centre) * half, length, ink);
        }
    }
}
