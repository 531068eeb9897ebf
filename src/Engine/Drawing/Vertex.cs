using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Spindrift.Engine;

/// <summary>
/// A corner of a triangle as the graphics card gets it. The place is in pixels from the window's lower left corner,
/// the colour premultiplied (see <see cref="Ink"/>).
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 place, Vector2 texture, uint color, uint style = Ink.Picture)
{
    public Vector2 Place = place;
    public Vector2 Texture = texture;
    public uint Color = color;
    public uint Style = style;

    /// <summary>The vertex at a share of the way between two others.</summary>
    public static Vertex Between(in Vertex a, in Vertex b, float share) => new(
        a.Place + (b.Place - a.Place) * share, a.Texture + (b.Texture - a.Texture) * share, Ink.Mix(a.Color, b.Color, share), a.Style);
}

/// <summary>Packs colours and drawing styles into the four bytes that a <see cref="Vertex"/> has for each.</summary>
public static class Ink
{
    /// <summary>The texture's own colours times the vertex colour.</summary>
    public const uint Picture = 0;

    /// <summary>
    /// A signed-distance glyph. With an edge of 0.5 the letter has its own outline, with less it is
    /// bolder. Blur, from 0 to 1, softens the edge for glows and shadows.
    /// </summary>
    public static uint Glyph(float edge = 0.5f, float blur = 0) =>
        (uint)Math.Clamp((int)(edge * 255), 1, 255) | (uint)Math.Clamp((int)(blur * 255), 0, 255) << 8;

    public static bool IsGlyph(uint style) => (byte)style != 0;

    /// <summary>A picture with less colour; 1 is all grey.</summary>
    public static uint Grey(float share) => (uint)Math.Clamp((int)(share * 255), 0, 255) << 16;

    /// <summary>Added to any other style: middle tones come out lighter, black stays black.</summary>
    internal const uint Lit = 115u << 24;

    /// <summary>Packs a colour that covers what is below by its alpha.</summary>
    public static uint Pack(in Color c, float alpha = 1) => Pack(c, alpha, covers: 1);

    /// <summary>Packs a colour that is added to what is below, as light is.</summary>
    public static uint Light(in Color c, float alpha = 1) => Pack(c, alpha, covers: 0);

    /// <summary>Mixes two packed colours; the share is limited to 0..1.</summary>
    public static uint Mix(uint a, uint b, float share)
    {
        const uint odd = 0xFF00FF, half = 0x800080;
        var t = (uint)(Math.Clamp(share, 0, 1) * 256 + 0.5f);
        var low = ((a & odd) * (256 - t) + (b & odd) * t + half) >> 8 & odd;
        var high = ((a >> 8 & odd) * (256 - t) + (b >> 8 & odd) * t + half) & ~odd;
        return low | high;
    }

    /// <summary>A packed colour with less of its alpha.</summary>
    public static uint Fade(uint color, float alpha) => alpha >= 1 ? color : Mix(0, color, alpha);

    static uint Pack(in Color c, float alpha, float covers)
    {
        var color = Unsafe.BitCast<Color, Vector128<float>>(c);
        var premultiplied = color.WithElement(3, covers) * Math.Clamp(color[3] * alpha, 0, 1);
        var scaled = Vector128.Clamp(premultiplied, Vector128<float>.Zero, Vector128<float>.One) * 255 + Vector128.Create(0.5f);
        var bytes = Vector128.ConvertToInt32(scaled).AsByte();
        return Vector128.Shuffle(bytes, Vector128.Create((byte)0, 4, 8, 12, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0)).AsUInt32().ToScalar();
    }
}
