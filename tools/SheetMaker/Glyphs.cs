using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>Makes the sheet of signed-distance glyphs: 0.5 lies on the outline, 1 deep inside, 0 far outside.</summary>
sealed class Glyphs
{
    /// <summary>The font size in pixels: small enough for the sheet, large enough for sharp corners in big text.</summary>
    const float FontSize = 69;

    /// <summary>
    /// The distance around a letter for which the sheet has values, as a share of the font size. Outlines can be that thick.
    /// </summary>
    const float Reach = 0.15f;

    /// <summary>The faces have no arrows; these are drawn here, each turned a quarter further.</summary>
    const string Arrows = "→↑←↓";

    /// <summary>The narrow space that groups digits in French numbers. The fonts lack it, so a plain space is used.</summary>
    const char NarrowSpace = '\u202F';

    const int Missing = 0xFFFD;

    // Latin, Latin-1, what German, French, Portuguese and Russian need beyond it, and signs.
    static readonly string s_letters =
        Range(' ', '~') + "¡£§©«®°±²³·»¿" + Range('À', 'ÿ') + "ŒœŸẞ" + Range('А', 'я') + "Ёё"
        + "–—‘’‚“”„‹›…•€№™−≤≥≈∞" + Arrows + "\u00A0" + NarrowSpace + (char)Missing;

    static readonly string[] s_faces =
    [
        "OpenSans_Condensed-ExtraBoldItalic", "OpenSans_Condensed-ExtraBold",
        "OpenSans_SemiCondensed-Bold", "OpenSans_SemiCondensed-SemiBold",
    ];

    sealed record Drawn(Font Font, int Letter, float Advance, Vector2 Corner, int Width, int Height, byte[] Pixels);

    /// <summary>Returns the glyphs as distances, one byte a pixel.</summary>
    internal static byte[] Make(string folder, Sheet sheet)
    {
        var drawn = new List<Drawn>();
        foreach (var face in s_faces)
        {
            var file = new TrueType(Path.Combine(folder, face + ".ttf"));
            var font = new Font(face) { Ascent = file.Ascent, Descent = file.Descent, CapHeight = file.CapHeight, Reach = Reach };
            drawn.AddRange(s_letters.AsParallel().AsOrdered().Select(letter => Draw(font, file, letter)));
            sheet.Fonts[face] = font;
        }
        return Pack(drawn, sheet);
    }

    static Drawn Draw(Font font, TrueType file, int letter)
    {
        var glyph = file.GlyphOf(letter == NarrowSpace ? ' ' : letter);
        var turns = Arrows.IndexOf((char)letter);
        var outline = turns >= 0 ? Arrow(turns, file.CapHeight) : file.Outline(glyph);
        var advance = turns >= 0 ? file.CapHeight * 1.1f : file.Advance(glyph);
        if (outline.Pieces.Count == 0) return new Drawn(font, letter, advance, default, 0, 0, []);
        var distances = new Distances(outline.Joined());
        Vector2 min = distances.Min - new Vector2(Reach), size = distances.Max + new Vector2(Reach) - min;
        int width = (int)MathF.Ceiling(size.X * FontSize), height = (int)MathF.Ceiling(size.Y * FontSize);
        var pixels = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var at = min + new Vector2(x + 0.5f, height - y - 0.5f) / FontSize;
                pixels[y * width + x] = (byte)Math.Clamp((0.5f - distances.Signed(at) / (2 * Reach)) * 255 + 0.5f, 0, 255);
            }
        }
        return new Drawn(font, letter, advance, min, width, height, pixels);
    }

    static Outline Arrow(int turns, float capHeight)
    {
        var outline = new Outline();
        ReadOnlySpan<Vector2> corners =
            [new(-0.5f, -0.12f), new(0, -0.12f), new(0, -0.42f), new(0.5f, 0), new(0, 0.42f), new(0, 0.12f), new(-0.5f, 0.12f)];
        var place = Matrix3x2.CreateRotation(turns * MathF.PI / 2) * Matrix3x2.CreateScale(capHeight)
            * Matrix3x2.CreateTranslation(capHeight * 0.55f, capHeight * 0.5f);
        outline.MoveTo(Vector2.Transform(corners[^1], place));
        foreach (var corner in corners) outline.LineTo(Vector2.Transform(corner, place));
        return outline;
    }

    /// <summary>Sets the glyphs in rows, tallest first.</summary>
    static byte[] Pack(List<Drawn> glyphs, Sheet sheet)
    {
        const int size = Sheet.Size;
        var pixels = new byte[size * size];
        sheet.GlyphSlope = size / (2 * Reach * FontSize);
        int x = 0, y = 0, row = 0;
        foreach (var glyph in glyphs.OrderByDescending(g => g.Height))
        {
            if (x + glyph.Width > size) (x, y, row) = (0, y + row, 0);
            row = Math.Max(row, glyph.Height);
            if (y + glyph.Height > size) throw new InvalidOperationException("The glyphs do not fit on their sheet");
            for (var line = 0; line < glyph.Height; line++)
                glyph.Pixels.AsSpan(line * glyph.Width, glyph.Width).CopyTo(pixels.AsSpan((y + line) * size + x));
            var uv = new Rect((float)x / size, (float)y / size, (float)glyph.Width / size, (float)glyph.Height / size);
            var box = new Rect(glyph.Corner.X, glyph.Corner.Y, glyph.Width / FontSize, glyph.Height / FontSize);
            glyph.Font.Glyphs[glyph.Letter] = new Glyph(uv, box, glyph.Advance);
            x += glyph.Width;
        }
        return pixels;
    }

    static string Range(char first, char last) => string.Concat(Enumerable.Range(first, last - first + 1).Select(c => (char)c));
}
