using System.IO.Compression;
using System.IO.MemoryMappedFiles;
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// The file through which the build hands the sheet to the game: a packed table of names, then the pixels as the graphics card takes
/// them. To unpack those would cost each start a tenth of its time.
/// </summary>
public static class SheetFile
{
    public const string Name = "Spindrift.sheet";

    public static void Write(Sheet sheet, byte[] pictures, byte[] glyphs, string file)
    {
        using var writer = new BinaryWriter(File.Create(file));
        WriteBlock(writer, Table(sheet));
        FilePixels.Write(writer, pictures);
        FilePixels.Write(writer, glyphs);
    }

    /// <summary>Fills a sheet from its file. Any thread may call it, before the first frame is drawn.</summary>
    public static void Read(string file, Sheet sheet) => Parallel.Invoke(() => ReadPixels(file, sheet), () => ReadTable(file, sheet));

    /// <summary>Fills a sheet from its file. Returns null if all went well, else one line about what is wrong.</summary>
    public static string? TryRead(string file, Sheet sheet)
    {
        try
        {
            Read(file, sheet);
            return null;
        }
        catch (AggregateException e)
        {
            var fault = !File.Exists(file) ? "is missing"
                : e.InnerException is UnauthorizedAccessException ? "may not be read" : "is damaged";
            return $"The game cannot start: {file} {fault}. Install it again";
        }
    }

    /// <summary>Reads only the names and measures, which layout needs.</summary>
    public static void ReadTable(string file, Sheet sheet)
    {
        using var packed = new BinaryReader(File.OpenRead(file));
        using var reader = new BinaryReader(Unpack(ReadBlock(packed)));
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var name = reader.ReadString();
            sheet.Sprites[name] = new Sprite(ReadTexture(reader), ReadRect(reader), new Vector2(reader.ReadSingle(), reader.ReadSingle()))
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
        CheckEnd(reader.BaseStream);
    }

    /// <summary>Reads only the pixels, which drawing needs.</summary>
    public static void ReadPixels(string file, Sheet sheet)
    {
        using var stream = File.OpenRead(file);
        using var reader = new BinaryReader(stream);
        using var mapped = MemoryMappedFile.CreateFromFile(
            stream, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        ReadBlock(reader);
        sheet.PicturePixels = FilePixels.Read(reader, mapped);
        sheet.GlyphPixels = FilePixels.Read(reader, mapped);
    }

    static byte[] Table(Sheet sheet)
    {
        using var table = new MemoryStream();
        using var writer = new BinaryWriter(table);
        writer.Write(sheet.Sprites.Count);
        foreach (var sprite in sheet.Sprites.Values)
        {
            writer.Write(sprite.Name);
            Write(writer, sprite.Texture);
            Write(writer, sprite.Uv);
            writer.Write(sprite.Size.X);
            writer.Write(sprite.Size.Y);
            writer.Write(sprite.Border);
        }
        writer.Write(sheet.GlyphSlope);
        writer.Write(sheet.Fonts.Count);
        foreach (var font in sheet.Fonts.Values) Write(writer, font);
        return table.ToArray();
    }

    static byte[] ReadBlock(BinaryReader reader)
    {
        var length = reader.ReadInt32();
        if (length > reader.BaseStream.Length - reader.BaseStream.Position) throw new EndOfStreamException();
        return reader.ReadBytes(length);
    }

    /// <summary>Makes sure that a block ends here. Reading past its end is also what compares it with its checksum.</summary>
    static void CheckEnd(Stream unpacked)
    {
        if (unpacked.ReadByte() >= 0) throw new InvalidDataException("A block is longer than it should be");
    }

    static void WriteBlock(BinaryWriter writer, byte[] data)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) zip.Write(data);
        writer.Write((int)packed.Length);
        writer.Write(packed.GetBuffer(), 0, (int)packed.Length);
    }

    static ZLibStream Unpack(byte[] block) => new(new MemoryStream(block), CompressionMode.Decompress);

    /// <summary>Writes a picture that is not on the sheet. The game unpacks it when it is first drawn.</summary>
    static void Write(BinaryWriter writer, Texture? texture)
    {
        writer.Write(texture?.Width ?? 0);
        if (texture is null) return;
        writer.Write(texture.Height);
        WriteBlock(writer, texture.Pixels);
    }

    static Texture? ReadTexture(BinaryReader reader)
    {
        if (reader.ReadInt32() is not (> 0 and var width)) return null;
        var height = reader.ReadInt32();
        var packed = reader.ReadBytes(reader.ReadInt32());
        return new Texture(width, height, () =>
        {
            var pixels = new byte[width * height * 4];
            using var unpacked = Unpack(packed);
            unpacked.ReadExactly(pixels);
            return pixels;
        });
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
