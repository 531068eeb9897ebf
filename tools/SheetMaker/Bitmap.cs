using System.Numerics;

namespace Spindrift.Tools;

/// <summary>Pixels with premultiplied colours, rows from the top.</summary>
sealed class Bitmap(int width, int height)
{
    readonly Vector4[] _pixels = new Vector4[width * height];

    internal int Width => width;

    internal int Height => height;

    internal Vector4 this[int x, int y]
    {
        get => _pixels[y * width + x];
        set => _pixels[y * width + x] = value;
    }

    /// <summary>Draws a colour over a pixel.</summary>
    internal void Cover(int x, int y, Vector4 premultiplied) => this[x, y] = premultiplied + this[x, y] * (1 - premultiplied.W);

    internal void Draw(Bitmap other, int left, int top)
    {
        for (var y = 0; y < other.Height; y++)
            for (var x = 0; x < other.Width; x++) this[left + x, top + y] = other[x, y];
    }

    /// <summary>Converts the pixels to four bytes each.</summary>
    internal byte[] ToBytes()
    {
        var bytes = new byte[_pixels.Length * 4];
        for (var i = 0; i < bytes.Length; i++) bytes[i] = (byte)(Math.Clamp(_pixels[i / 4][i % 4], 0, 1) * 255 + 0.5f);
        return bytes;
    }
}
