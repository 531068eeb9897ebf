using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Tools;

/// <summary>Makes the sheet of pictures: a white corner for plain shapes, the icons, and what light and shadow are drawn with.</summary>
static class Pictures
{
    const int WhiteSize = 8, Gap = 12, EffectsTop = 1648;

    /// <summary>Icons that also stand on buttons, where an outline would be too much. Their names end in "Flat".</summary>
    static readonly string[] s_flat =
    [
        "ad", "arrowL", "arrowR", "check", "clock", "close", "home", "info", "kindBall", "kindBoost", "kindTrail", "lock", "next", "player",
        "plus", "refresh", "settings", "takeAll", "up",
    ];

    /// <summary>Where the glow's alpha changes its slope, outwards from the centre.</summary>
    static readonly (float At, float Alpha)[] s_glow = [(0, 1), (0.25f, 0.55f), (0.55f, 0.16f), (1, 0)];

    /// <summary>Returns the pictures with their halves down to one pixel.</summary>
    internal static byte[] Make(string contentFolder, Sheet sheet)
    {
        var all = new Bitmap(Sheet.Size, Sheet.Size);
        for (var i = 0; i < WhiteSize * WhiteSize; i++) all[i % WhiteSize, i / WhiteSize] = Vector4.One;

        var icons = new Icons(contentFolder);
        int x = WhiteSize, y = WhiteSize;
        foreach (var (name, icon, isOfKit) in icons.Draw())
        {
            if (!isOfKit)
            {
                var own = new Texture(Icons.Size, Icons.Size, icon.ToBytes());
                sheet.Sprites[name] = new Sprite(own, new Rect(0, 0, 1, 1), new Vector2(Icons.Size)) { Name = name };
                continue;
            }
            if (x + Icons.Size > Sheet.Size) (x, y) = (WhiteSize, y + Icons.Size + Gap);
            Add(name, icon, x, y);
            x += Icons.Size + Gap;
        }
        if (y + Icons.Size > EffectsTop) throw new InvalidOperationException("The kit's icons do not fit on the sheet");

        Add("dot", Draw(256, 256, p => Glow(p.Length())), 8, EffectsTop);
        Add("shadow", Draw(128, 128, Shadow), 280, EffectsTop, border: 63);
        Add("spark", Draw(256, 64, p => MathF.Pow((1 - p.X * p.X) * Glow(MathF.Abs(p.Y) / (1.05f - MathF.Abs(p.X))), 1.5f)),
            424, EffectsTop);
        Add("circle", Draw(128, 128, p => Math.Clamp(0.5f + (0.12f - MathF.Abs(p.Length() - 0.85f)) * 64, 0, 1)), 696, EffectsTop);
        Add("streak", Draw(128, 32, p => Math.Clamp(0.5f + (0.8f - Rod(p)) * 16, 0, 1)), 696, EffectsTop + 140);

        const int columns = 9, step = Icons.FlatSize + 4;
        for (var i = 0; i < s_flat.Length; i++)
            Add(s_flat[i] + "Flat", icons.DrawFlat(s_flat[i]), 844 + i % columns * step, EffectsTop + i / columns * step);
        return Mipmaps.Of(all.ToBytes(), Sheet.Size, Sheet.Size, out _);

        void Add(string name, Bitmap picture, int left, int top, float border = 0)
        {
            all.Draw(picture, left, top);
            const float size = Sheet.Size;
            sheet.Sprites[name] = new Sprite(null,
                new Rect(left / size, top / size, picture.Width / size, picture.Height / size), new Vector2(picture.Width, picture.Height))
            {
                Name = name, Border = border,
            };
        }
    }

    /// <summary>The distance from the middle line of a rod that is four times as long as it is thick, in halves of its thickness.</summary>
    static float Rod(Vector2 p) => new Vector2(MathF.Max(0, MathF.Abs(p.X) * 4 - 3), p.Y).Length();

    /// <summary>A white picture with the alpha that the function gives for places from -1 to 1.</summary>
    static Bitmap Draw(int width, int height, Func<Vector2, float> alpha)
    {
        var bitmap = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                bitmap[x, y] = new Vector4(alpha(new Vector2((x + 0.5f) / width * 2 - 1, (y + 0.5f) / height * 2 - 1)));
        return bitmap;
    }

    /// <summary>The glow's alpha at a distance from the centre, interpolated without visible edges.</summary>
    static float Glow(float distance)
    {
        if (distance >= 1) return 0;
        var i = Array.FindLastIndex(s_glow, s => s.At <= distance);
        var (from, to) = (s_glow[i], s_glow[i + 1]);
        float width = to.At - from.At, t = (distance - from.At) / width;
        float before = Slope(i), after = Slope(i + 1);
        return (1 + 2 * t) * (1 - t) * (1 - t) * from.Alpha + t * (1 - t) * (1 - t) * width * before
            + t * t * (3 - 2 * t) * to.Alpha - t * t * (1 - t) * width * after;
    }

    static float Slope(int i)
    {
        if (i == s_glow.Length - 1) return 0;
        var next = (s_glow[i + 1].Alpha - s_glow[i].Alpha) / (s_glow[i + 1].At - s_glow[i].At);
        if (i == 0) return next;
        var last = (s_glow[i].Alpha - s_glow[i - 1].Alpha) / (s_glow[i].At - s_glow[i - 1].At);
        return 2 * next * last / (next + last);
    }

    /// <summary>The alpha of a blurred square that ends half way to the border.</summary>
    static float Shadow(Vector2 p)
    {
        const float corner = 0.4f;
        var inwards = Vector2.Abs(p) - new Vector2(0.5f - corner);
        var distance = Vector2.Max(inwards, Vector2.Zero).Length() + MathF.Min(0, MathF.Max(inwards.X, inwards.Y)) - corner;
        var t = Math.Clamp(0.5f - distance, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
