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

    /// <summary>Lays a colour over a pixel.</summary>
    internal void Cover(int x, int y, Vector4 premultiplied) => this[x, y] = premultiplied + this[x, y] * (1 - premultiplied.W);

    internal void Draw(Bitmap other, int left, int top)
    {
        for (var y = 0; y < other.Height; y++)
            for (var x = 0; x < other.Width; x++) this[left + x, top + y] = other[x, y];
    }

    /// <summary>Half as large.</summary>
    internal Bitmap Halved()
    {
        var half = new Bitmap(Math.Max(1, width / 2), Math.Max(1, height / 2));
        for (var y = 0; y < half.Height; y++)
            for (var x = 0; x < half.Width; x++)
                half[x, y] = (this[2 * x, 2 * y] + this[2 * x + 1, 2 * y] + this[2 * x, 2 * y + 1] + this[2 * x + 1, 2 * y + 1]) / 4;
        return half;
    }

    /// <summary>Four bytes a pixel.</summary>
    internal void Write(Span<byte> bytes)
    {
        for (var i = 0; i < _pixels.Length; i++)
            for (var c = 0; c < 4; c++) bytes[i * 4 + c] = (byte)(Math.Clamp(_pixels[i][c], 0, 1) * 255 + 0.5f);
    }
}
