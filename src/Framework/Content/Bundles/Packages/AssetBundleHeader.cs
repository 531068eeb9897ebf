using System.Text;

namespace Spindrift.Framework;

/// <summary>Describes a bundle inside a package; it precedes the bundle's data.</summary>
/// <param name="crc">Checksum of the bundle's file, as eight upper-case hexadecimal digits.</param>
public sealed record AssetBundleHeader(string assetBundleName, long length, string hash, string crc)
{
    /// <summary>Length limit for names; no file system allows longer ones.</summary>
    const int LongestText = 1024;

    public int HeaderByteCount => 20 + Encoding.UTF8.GetByteCount(assetBundleName + hash + crc);

    public static AssetBundleHeader ReadFromStream(BinaryReader reader) =>
        new(ReadText(reader), reader.ReadInt64(), ReadText(reader), ReadText(reader));

    public void WriteToStream(BinaryWriter writer)
    {
        Write(writer, assetBundleName);
        writer.Write(length);
        Write(writer, hash);
        Write(writer, crc);
    }

    static void Write(BinaryWriter writer, string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        writer.Write(bytes.Length);
        writer.Write(bytes);
    }

    static string ReadText(BinaryReader reader)
    {
        var count = reader.ReadInt32();
        if (count is < 0 or > LongestText) throw new InvalidDataException($"A package has a text of {count} bytes");
        var bytes = new byte[count];
        reader.BaseStream.ReadExactly(bytes);
        return Encoding.UTF8.GetString(bytes);
    }
}
