using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Spindrift.Engine;

/// <summary>A colour as red, green, blue and alpha, each from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", with or without the "#".</summary>
    public static Color Hex(string text) =>
        TryHex(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour");

    public static bool TryHex(ReadOnlySpan<char> text, out Color color)
    {
        text = text.TrimStart('#');
        color = White;
        if (text.Length is not (6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var bits))
            return false;
        if (text.Length == 6) bits = bits << 8 | 0xFF;
        color = new Color((bits >> 24) / 255f, (bits >> 16 & 0xFF) / 255f, (bits >> 8 & 0xFF) / 255f, (bits & 0xFF) / 255f);
        return true;
    }

    /// <summary>A colour from hue, saturation and value, each 0 to 1.</summary>
    public static Color Hsv(float hue, float saturation, float value)
    {
        var sector = hue * 6;
        var whole = (int)MathF.Floor(sector);
        var part = sector - whole;
        float p = value * (1 - saturation), q = value * (1 - saturation * part), t = value * (1 - saturation * (1 - part));
        return ((whole % 6 + 6) % 6) switch
        {
            0 => new(value, t, p),
            1 => new(q, value, p),
            2 => new(p, value, t),
            3 => new(p, q, value),
            4 => new(t, p, value),
            _ => new(value, p, q),
        };
    }

    public (float Hue, float Saturation, float Value) ToHsv()
    {
        float max = MathF.Max(R, MathF.Max(G, B)), range = max - MathF.Min(R, MathF.Min(G, B));
        if (range <= 0) return (0, 0, max);
        var hue = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        return ((hue < 0 ? hue + 6 : hue) / 6, range / max, max);
    }

    /// <summary>Mixes two colours; the share is limited to 0..1.</summary>
    public static Color Mix(Color a, Color b, float share)
    {
        var t = Math.Clamp(share, 0, 1);
        return new Color(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    }

    public Color Fade(float alpha) => this with { A = A * alpha };

    /// <summary>The same hue, brighter with a factor above 1 and darker below.</summary>
    public Color Shade(float factor) => new(R * factor, G * factor, B * factor, A);

    /// <summary>Multiplies the colours, as light on a coloured surface does.</summary>
    public static Color operator *(in Color a, in Color b) =>
        Unsafe.BitCast<Vector4, Color>(Unsafe.BitCast<Color, Vector4>(a) * Unsafe.BitCast<Color, Vector4>(b));

    public string ToHex() => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}";

    internal static int Byte(float channel) => (int)(Math.Clamp(channel, 0, 1) * 255 + 0.5f);
}
