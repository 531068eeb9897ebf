using System.Text;
using Spindrift.Dormant;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>
/// Reads and writes nodes in a binary format. Numbers and booleans lose their quotes in it. Damaged data throws an exception.
/// </summary>
public partial class JSONNode
{
    const string Uncompressed = "Compression support is not built in";

    /// <summary>Writes the node. An empty one writes nothing.</summary>
    public void Serialize(BinaryWriter writer) => JsonBinary.Write(this, writer);

    public static JSONNode Deserialize(BinaryReader reader) => JsonBinary.Read(reader);

    public void SaveToStream(Stream stream)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        Serialize(writer);
    }

    /// <summary>Saves the node to a file, and creates its folder if necessary. The old file stays until the new one is complete.</summary>
    public void SaveToFile(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        WholeFile.Write(path, ToBytes());
    }

    public string SaveToBase64() => Convert.ToBase64String(ToBytes());

    ReadOnlySpan<byte> ToBytes()
    {
        using var stream = new MemoryStream();
        SaveToStream(stream);
        return stream.GetBuffer().AsSpan(0, (int)stream.Length);
    }

    public static JSONNode LoadFromStream(Stream stream)
    {
        using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
        return Deserialize(reader);
    }

    public static JSONNode LoadFromFile(string path)
    {
        using var file = File.OpenRead(path);
        return LoadFromStream(file);
    }

    public static JSONNode LoadFromBase64(string text) => LoadFromStream(new MemoryStream(Convert.FromBase64String(text)));

    public void SaveToCompressedStream(Stream stream) => throw new NotSupportedException(Uncompressed);

    public void SaveToCompressedFile(string path) => throw new NotSupportedException(Uncompressed);

    public string SaveToCompressedBase64() => throw new NotSupportedException(Uncompressed);

    public static JSONNode LoadFromCompressedStream(Stream stream) => throw new NotSupportedException(Uncompressed);

    public static JSONNode LoadFromCompressedFile(string path) => throw new NotSupportedException(Uncompressed);

    public static JSONNode LoadFromCompressedBase64(string text) => throw new NotSupportedException(Uncompressed);
}
