using System.IO.Compression;
using System.Numerics;
using System.Text;

namespace Spindrift.Engine;

public enum BundleEntryKind : byte
{
    Bytes,

    /// <summary>Four bytes a pixel, premultiplied, rows from the top.</summary>
    Picture,

    /// <summary>JSON, as <see cref="RecordJson"/> reads it.</summary>
    Record,
}

/// <summary>One asset in the file of a bundle, still packed.</summary>
public sealed record BundleEntry(string Path, BundleEntryKind Kind, int Length, ReadOnlyMemory<byte> Packed)
{
    /// <summary>For a record: the name of its class, without namespace.</summary>
    public string TypeName { get; init; } = "";

    /// <summary>For a picture: its width in pixels.</summary>
    public int Width { get; init; }

    /// <summary>For a picture: its size in canvas units, which is the same in every variant.</summary>
    public Vector2 Size { get; init; }

    public static BundleEntry OfBytes(string path, ReadOnlySpan<byte> bytes) => Pack(path, BundleEntryKind.Bytes, bytes);

    public static BundleEntry OfPicture(string path, ReadOnlySpan<byte> pixels, int width, Vector2 size) =>
        Pack(path, BundleEntryKind.Picture, pixels) with { Width = width, Size = size };

    public static BundleEntry OfRecord(string path, string typeName, string json) =>
        Pack(path, BundleEntryKind.Record, Encoding.UTF8.GetBytes(json)) with { TypeName = typeName };

    /// <summary>Whether it can be loaded as this type; <c>object</c> stands for any.</summary>
    internal bool Gives(Type type) => Kind switch
    {
        BundleEntryKind.Picture => type == typeof(Texture) || type.IsAssignableFrom(typeof(Sprite)),
        BundleEntryKind.Record => type.Name == TypeName || type.IsAssignableFrom(typeof(string)),
        _ => type.IsAssignableFrom(typeof(byte[])),
    };

    /// <summary>
    /// Unpacks a picture to a sprite, and a record to its class if that is asked for, otherwise to its text. Any thread may call it.
    /// </summary>
    internal object? Unpack(Type type)
    {
        var data = GC.AllocateUninitializedArray<byte>(Length);
        using (var zip = new ZLibStream(new MemoryStream(Packed.ToArray()), CompressionMode.Decompress)) zip.ReadExactly(data);
        var name = System.IO.Path.GetFileNameWithoutExtension(Path);
        switch (Kind)
        {
            case BundleEntryKind.Picture:
                return new Sprite(new Texture(Width, Length / 4 / Width, data), new Rect(0, 0, 1, 1), Size) { Name = name };
            case BundleEntryKind.Record when type.Name == TypeName:
                var record = RecordJson.Read(Encoding.UTF8.GetString(data), type);
                if (record is SettingsAsset settings) settings.Name = name;
                return record;
            case BundleEntryKind.Record:
                return Encoding.UTF8.GetString(data);
            default:
                return data;
        }
    }

    static BundleEntry Pack(string path, BundleEntryKind kind, ReadOnlySpan<byte> data)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZLibStream(packed, CompressionLevel.Optimal, leaveOpen: true)) zip.Write(data);
        return new BundleEntry(path, kind, data.Length, packed.ToArray());
    }
}
