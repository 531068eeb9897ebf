using System.IO.Hashing;
using System.Numerics;

namespace Spindrift.Engine;

/// <summary>
/// The file of a bundle: a mark, the length and the CRC-32 of the rest, then its name and its entries. It knows its own length,
/// so it may lie inside a larger file.
/// </summary>
public static class BundleFile
{
    /// <summary>"SPB" and the number of the format.</summary>
    const uint Mark = 0x01425053;

    public static byte[] Write(string name, IReadOnlyCollection<BundleEntry> entries)
    {
        using var body = new MemoryStream();
        using var writer = new BinaryWriter(body);
        writer.Write(name);
        writer.Write(entries.Count);
        foreach (var entry in entries)
        {
            writer.Write(entry.Path);
            writer.Write((byte)entry.Kind);
            writer.Write(entry.Length);
            writer.Write(entry.TypeName);
            writer.Write(entry.Width);
            writer.Write(entry.Size.X);
            writer.Write(entry.Size.Y);
            writer.Write(entry.Packed.Length);
            writer.Write(entry.Packed.Span);
        }

        using var file = new MemoryStream();
        using var head = new BinaryWriter(file);
        head.Write(Mark);
        head.Write((int)body.Length);
        head.Write(Crc32.HashToUInt32(body.ToArray()));
        body.WriteTo(file);
        return file.ToArray();
    }

    /// <summary>Reads the whole file into memory. Throws when it is missing, cut, altered or no bundle.</summary>
    public static (string Name, List<BundleEntry> Entries) Read(string path, long offset)
    {
        var body = ReadBody(path, offset);
        using var reader = new BinaryReader(new MemoryStream(body));
        var name = reader.ReadString();
        var entries = new List<BundleEntry>();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var entry = new BundleEntry(reader.ReadString(), (BundleEntryKind)reader.ReadByte(), reader.ReadInt32(), default)
            {
                TypeName = reader.ReadString(), Width = reader.ReadInt32(), Size = new Vector2(reader.ReadSingle(), reader.ReadSingle()),
            };
            var length = reader.ReadInt32();
            entries.Add(entry with { Packed = body.AsMemory((int)reader.BaseStream.Position, length) });
            reader.BaseStream.Position += length;
        }
        return (name, entries);
    }

    static byte[] ReadBody(string path, long offset)
    {
        using var reader = new BinaryReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete));
        var file = reader.BaseStream;
        file.Position = offset;
        if (reader.ReadUInt32() != Mark) throw new InvalidDataException("it is no bundle");
        var (length, crc) = (reader.ReadUInt32(), reader.ReadUInt32());
        if (length > file.Length - file.Position) throw new InvalidDataException("it is cut");
        var body = reader.ReadBytes((int)length);
        return Crc32.HashToUInt32(body) == crc ? body : throw new InvalidDataException("it is altered");
    }
}
