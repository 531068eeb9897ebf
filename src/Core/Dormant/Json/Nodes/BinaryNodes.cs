using System.Text;
using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Dormant;

/// <summary>
/// Reads and writes nodes in a binary format. Numbers and booleans lose their quotes in it. Damaged data throws an exception.
/// </summary>
public static class BinaryNodes
{
    const string Uncompressed = "Compression support is not built in";

    extension(JSONNode node)
    {
        /// <summary>Writes the node. An empty one writes nothing.</summary>
        public void Serialize(BinaryWriter writer) => JsonBinary.Write(node, writer);

        public static JSONNode Deserialize(BinaryReader reader) => JsonBinary.Read(reader);

        public void SaveToStream(Stream stream)
        {
            using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
            node.Serialize(writer);
        }

        /// <summary>
        /// Saves the node to a file, and creates its folder if necessary. The old file stays until the new one is complete.
        /// </summary>
        public void SaveToFile(string path)
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            WholeFile.Write(path, Bytes(node));
        }

        public string SaveToBase64() => Convert.ToBase64String(Bytes(node));

        public static JSONNode LoadFromStream(Stream stream)
        {
            using var reader = new BinaryReader(stream, Encoding.UTF8, leaveOpen: true);
            return JSONNode.Deserialize(reader);
        }

        public static JSONNode LoadFromFile(string path)
        {
            using var file = File.OpenRead(path);
            return JSONNode.LoadFromStream(file);
        }

        public static JSONNode LoadFromBase64(string text) => JSONNode.LoadFromStream(new MemoryStream(Convert.FromBase64String(text)));

        public void SaveToCompressedStream(Stream stream) => throw new NotSupportedException(Uncompressed);

        public void SaveToCompressedFile(string path) => throw new NotSupportedException(Uncompressed);

        public string SaveToCompressedBase64() => throw new NotSupportedException(Uncompressed);

        public static JSONNode LoadFromCompressedStream(Stream stream) => throw new NotSupportedException(Uncompressed);

        public static JSONNode LoadFromCompressedFile(string path) => throw new NotSupportedException(Uncompressed);

        public static JSONNode LoadFromCompressedBase64(string text) => throw new NotSupportedException(Uncompressed);
    }

    static ReadOnlySpan<byte> Bytes(JSONNode node)
    {
        using var stream = new MemoryStream();
        node.SaveToStream(stream);
        return stream.GetBuffer().AsSpan(0, (int)stream.Length);
    }
}
