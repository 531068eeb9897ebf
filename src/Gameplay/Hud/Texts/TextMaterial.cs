/*
 * Turns the numbers packed into a particle's two custom vectors back into characters and paints
 * them as font glyphs. Draw first looks up the glyphs and adds up their advances, since the total
 * width decides where the pen starts. It then passes the same glyphs to Write once per layer, from
 * back to front.
 */
using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Draws the short text that a particle carries in its custom values. The height of the particle is the font size.</summary>
public sealed class TextMaterial(SymbolsTextureData symbols, TextStyle style) : ParticleMaterial
{
    static readonly Glyph s_space = new(default, default, 0.25f);

    public override void Draw(in ParticleLook particle, Painter painter)
    {
        var text = new PackedText(particle.Custom1, particle.Custom2);
        var font = TextSettings.Current.FontOf(symbols.texture);
        var length = text.Length;
        // Pack caps the length at Longest, so the loop stays inside this buffer.
        Span<Glyph> glyphs = stackalloc Glyph[PackedText.Longest];
        var width = 0f;
        for (var i = 0; i < length; i++)
        {
            var (column, row) = text[i];
            glyphs[i] = font.Glyphs.TryGetValue(symbols.CharacterAt(column, row), out var glyph) ? glyph : s_space;
            width += glyphs[i].Advance;
        }

        var size = particle.Size.Y;
        // Centres the text on the origin: advances adding up to 1 at size 40 start the pen at x =
        // -20.
        var start = new Vector2(-width, -font.CapHeight) * (size / 2);
        glyphs = glyphs[..length];
        var outline = style.Outline / style.Size;
        if (outline > 0)
        {
            var fat = Ink.Glyph(Math.Max(0.04f, 0.5f - outline / (2 * font.Reach)));
            var dark = Ink.Pack(style.OutlineColor, particle.Color.A * painter.Alpha);
            // The shadow comes first so that outline and fill cover it.
            if (style.Drop > 0) Write(glyphs, start - new Vector2(0, style.Drop / style.Size * size), size, dark, fat, painter);
            Write(glyphs, start, size, dark, fat, painter);
        }
        Write(glyphs, start, size, Ink.Pack(particle.Color, painter.Alpha), Ink.Glyph(), painter);
    }

    static void Write(ReadOnlySpan<Glyph> glyphs, Vector2 pen, float size, uint color, uint look, Painter painter)
    {
        foreach (ref readonly var glyph in glyphs)
        {
            if (glyph.Uv.Width > 0)
            {
                var box = glyph.Box;
                var area = new Rect(pen.X + box.X * size, pen.Y + box.Y * size, box.Width * size, box.Height * size);
                painter.Picture(glyph.Uv, area, color, look);
            }
            // Spaces paint nothing but must still move the pen.
            pen.X += glyph.Advance * size;
        }
    }
}
