namespace Spindrift.Engine;

/// <summary>The smaller copies of a picture, from which the graphics card draws it when it is shown much smaller than it is.</summary>
public static class Mipmaps
{
    /// <summary>Makes the picture and its halves down to one pixel, one after the other: four bytes a pixel, premultiplied.</summary>
    public static byte[] Of(ReadOnlySpan<byte> pixels, int width, int height, out int levels)
    {
        levels = int.Log2(Math.Max(width, height)) + 1;
        var size = 0;
        for (var i = 0; i < levels; i++) size += Side(width, i) * Side(height, i) * 4;
        var all = new byte[size];
        pixels.CopyTo(all);
        var from = 0;
        for (var i = 1; i < levels; i++)
        {
            int w = Side(width, i - 1), h = Side(height, i - 1), next = from + w * h * 4;
            Halve(all.AsSpan(from, w * h * 4), w, h, all.AsSpan(next));
            from = next;
        }
        return all;
    }

    static int Side(int side, int level) => Math.Max(1, side >> level);

    static void Halve(ReadOnlySpan<byte> large, int width, int height, Span<byte> small)
    {
        int right = width > 1 ? 4 : 0, below = height > 1 ? width * 4 : 0, n = 0;
        for (var y = 0; y < Side(height, 1); y++)
        {
            for (var x = 0; x < Side(width, 1); x++)
            {
                var at = (2 * y * width + 2 * x) * 4;
                for (var c = at; c < at + 4; c++)
                    small[n++] = (byte)((large[c] + large[c + right] + large[c + below] + large[c + right + below] + 2) >> 2);
            }
        }
    }
}
