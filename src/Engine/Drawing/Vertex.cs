using System.Numerics;
using System.Runtime.InteropServices;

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
}

/// <summary>Packs colours and drawing styles into the four bytes that a <see cref="Vertex"/> has for each.</summary>
public static class Ink
{
    /// <summary>The texture's own colours times the vertex colour.</summary>
    public const uint Picture = 0;

    /// <summary>
    /// A signed-distance glyph. The edge is where the letter ends: 0.5 is its own outline, less makes it fatter;
    /// blur, 0 to 1, softens the edge for glows and shadows.
    /// </summary>
    public static uint Glyph(float edge = 0.5f, float blur = 0) =>
        (uint)Math.Clamp((int)(edge * 255), 1, 255) | (uint)Math.Clamp((int)(blur * 255), 0, 255) << 8;

    /// <summary>A picture drained of colour: 1 is all grey.</summary>
    public static uint Grey(float share) => (uint)Math.Clamp((int)(share * 255), 0, 255) << 16;

    /// <summary>A colour that covers what is below by its alpha.</summary>
    public static uint Pack(in Color c, float alpha = 1)
    {
        var a = Math.Clamp(c.A * alpha, 0, 1);
        return Pack(c.R * a, c.G * a, c.B * a, a);
    }

    /// <summary>A colour that is added to what is below, as light is.</summary>
    public static uint Light(in Color c, float alpha = 1)
    {
        var a = Math.Clamp(c.A * alpha, 0, 1);
        return Pack(c.R * a, c.G * a, c.B * a, 0);
    }

    static uint Pack(float r, float g, float b, float a) =>
        (uint)Engine.Color.Byte(r) | (uint)Engine.Color.Byte(g) << 8 | (uint)Engine.Color.Byte(b) << 16 | (uint)Engine.Color.Byte(a) << 24;
}
