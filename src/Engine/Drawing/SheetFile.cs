using System.IO.Compression;
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>The file in which the build hands the sheet to the game.</summary>
public static class SheetFile
{
    public const string Name = "Spindrift.sheet";

    public static void Write(Sheet sheet, string file)
    {
        using var packed = new ZLibStream(File.Create(file), CompressionLevel.Optimal);
        using var writer = new BinaryWriter(packed);
        writer.Write(sheet.Sprites.Count);
        foreach (var sprite in sheet.Sprites.Values)
        {
            writer.Write(sprite.Name);
            Write(writer, sprite.Uv);
            writer.Write(sprite.Size.X);
            writer.Write(sprite.Size.Y);
            writer.Write(sprite.Border);
        }
        writer.Write(sheet.GlyphSlope);
        writer.Write(sheet.Fonts.Count);
        foreach (var font in sheet.Fonts.Values) Write(writer, font);
        foreach (var pixels in (byte[]?[])[sheet.PicturePixels, sheet.GlyphPixels])
        {
            writer.Write(pixels!.Length);
            writer.Write(pixels);
        }
    }

    /// <summary>Fills a sheet from its file. Any thread may do it, before the first frame is drawn.</summary>
    public static void Read(string file, Sheet sheet)
    {
        using var reader = new BinaryReader(new BufferedStream(new ZLibStream(File.OpenRead(file), CompressionMode.Decompress), 1 << 16));
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var name = reader.ReadString();
            sheet.Sprites[name] = new Sprite(null, ReadRect(reader), new Vector2(reader.ReadSingle(), reader.ReadSingle()))
            {
                Name = name, Border = reader.ReadSingle(),
            };
        }
        sheet.GlyphSlope = reader.ReadSingle();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var font = ReadFont(reader);
            sheet.Fonts[font.Name] = font;
        }
        sheet.PicturePixels = reader.ReadBytes(reader.ReadInt32());
        sheet.GlyphPixels = reader.ReadBytes(reader.ReadInt32());
    }

    static void Write(BinaryWriter writer, Font font)
    {
        writer.Write(font.Name);
        writer.Write(font.Ascent);
        writer.Write(font.Descent);
        writer.Write(font.CapHeight);
        writer.Write(font.Reach);
        writer.Write(font.Glyphs.Count);
        foreach (var (letter, glyph) in font.Glyphs)
        {
            writer.Write(letter);
            Write(writer, glyph.Uv);
            Write(writer, glyph.Box);
            writer.Write(glyph.Advance);
        }
    }

    static Font ReadFont(BinaryReader reader)
    {
        var font = new Font(reader.ReadString())
        {
            Ascent = reader.ReadSingle(), Descent = reader.ReadSingle(), CapHeight = reader.ReadSingle(), Reach = reader.ReadSingle(),
        };
        var count = reader.ReadInt32();
        font.Glyphs.EnsureCapacity(count);
        for (; count > 0; count--) font.Glyphs[reader.ReadInt32()] = new Glyph(ReadRect(reader), ReadRect(reader), reader.ReadSingle());
        return font;
    }

    static void Write(BinaryWriter writer, Rect rect)
    {
        writer.Write(rect.X);
        writer.Write(rect.Y);
        writer.Write(rect.Width);
        writer.Write(rect.Height);
    }

    static Rect ReadRect(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
}
