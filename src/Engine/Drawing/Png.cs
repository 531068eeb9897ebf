using System.Buffers.Binary;
using System.IO.Compression;
using System.IO.Hashing;

namespace Spindrift.Engine;

/// <summary>Writes the plainest kind of PNG file.</summary>
public static class Png
{
    /// <param name="pixels">Red, green and blue of each, and alpha if there is any; rows from the top.</param>
    public static byte[] Of(int width, int height, byte[] pixels)
    {
        const byte Opaque = 2, WithAlpha = 6;
        var row = pixels.Length / height;
        using var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest))
        {
            for (var y = 0; y < height; y++)
            {
                packer.WriteByte(0);        // no filter
                packer.Write(pixels, y * row, row);
            }
        }
        return
        [
            0x89, .. "PNG\r\n\u001A\n"u8,
            .. Chunk([.. "IHDR"u8, .. Number((uint)width), .. Number((uint)height), 8, row == 3 * width ? Opaque : WithAlpha, 0, 0, 0]),
            .. Chunk([.. "IDAT"u8, .. packed.ToArray()]),
            .. Chunk([.. "IEND"u8]),
        ];
    }

    static byte[] Chunk(byte[] named) => [.. Number((uint)named.Length - 4), .. named, .. Number(Crc32.HashToUInt32(named))];

    static byte[] Number(uint value)
    {
        var bytes = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, value);
        return bytes;
    }
}
