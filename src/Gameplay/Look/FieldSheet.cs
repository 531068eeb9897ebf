using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The texture that the whole field is drawn from. Its edges are one pixel soft at the window's size, so it is made anew
/// when that changes.
/// <para>
/// Rings take most of it: for a few widths, how a ring's tube looks from its outer edge to its inner one. The light falls from above,
/// so each width has a row for every direction that a piece of the ring may face.
/// </para>
/// </summary>
sealed class FieldSheet
{
    const int MostAcross = 128, Facings = 32, Width = 512, Height = 256;

    /// <summary>The widths of the tubes in canvas units. A ring uses the nearest one.</summary>
    static readonly float[] s_widths = [5, 8, 11, 15, 20, 32];

    readonly byte[] _pixels = new byte[Width * Height * 4];
    readonly int[] _across = new int[s_widths.Length], _acrossLight = new int[s_widths.Length];
    float _scale;

    FieldSheet() => Texture = new Texture(Width, Height, _pixels);

    internal Texture Texture { get; }

    /// <summary>The place of a plain white texel.</summary>
    internal static readonly Vector2 White = new((Width - 2f) / Width, (Height - 2f) / Height);

    /// <summary>The tile of a round glow, bright in the middle and soft all around.</summary>
    internal static readonly Rect Glow = Tile(128, 0, 128);

    /// <summary>The tile of a round light that falls evenly from its middle to its edge.</summary>
    internal static readonly Rect Cone = Tile(448, 128, 64);

    internal static readonly Shape Disc = new(256, 0), Bar = new(320, 0), Square = new(384, 0), Crystal = new(448, 0),
        Tooth = new(256, 128), ToothHalf = new(320, 128);

    internal static FieldSheet Current
    {
        get
        {
            var sheet = Game.Shared<Holder>().Sheet;
            if (MathF.Abs(sheet._scale - Screen.Scale) > 0.02f * sheet._scale) sheet.Make(Screen.Scale);
            return sheet;
        }
    }

    internal Tube TubeFor(float canvasWidth)
    {
        var best = 0;
        for (var i = 1; i < s_widths.Length; i++)
            if (canvasWidth > MathF.Sqrt(s_widths[i - 1] * s_widths[i])) best = i;
        return new Tube(best, _across[best], _acrossLight[best]);
    }

    static float Shadow(float width) => width * 0.55f;

    static float Extent(float width) => width / 2 + 3 + Shadow(width);

    void Make(float scale)
    {
        _scale = scale;
        for (var i = 0; i < s_widths.Length; i++) MakeTube(i, 1 / scale);
        MakeGlow();
        Draw(Disc, static p => 1 - p.Length());
        Draw(Bar, static p => 1 - MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Y)));
        Draw(Square, static p => RoundedSquare(p, 0.3f));
        Draw(Crystal, static p => (1 - MathF.Abs(p.X) - MathF.Abs(p.Y)) * 0.7f);
        Draw(Tooth, static p => Wedge(p, MathF.Abs(p.X)));
        Draw(ToothHalf, static p => MathF.Min(p.X, Wedge(p, p.X)));
        for (var y = Height - 4; y < Height; y++)
            for (var x = Width - 4; x < Width; x++) Put(x, y, 1, 1);
        Texture.Changed();
    }

    /// <summary>
    /// Draws a tube with one texel for each pixel that it takes on the window. The layers from below: a shadow that falls down, the
    /// outline, the dark body, and the body, which lies a little higher.
    /// </summary>
    void MakeTube(int index, float pixel)
    {
        float width = s_widths[index], extent = Extent(width), half = width / 2;
        var across = _across[index] = Math.Min(MostAcross, (int)MathF.Ceiling(2 * extent / pixel));
        for (var facing = 0; facing < Facings; facing++)
        {
            var up = 2f * facing / (Facings - 1) - 1;
            for (var x = 0; x < across; x++)
            {
                var at = (2 * (x + 0.5f) / across - 1) * extent;
                float tone = 0, alpha = 0.55f * Cover(at + Shadow(width) * up, half + 2);
                Lay(0, Cover(at, half + 2));
                Lay(0.7f, Cover(at, half));
                Lay(1, Cover(at - 0.14f * width * up, half * 0.72f));
                Put(x, index * Facings + facing, tone, alpha);

                void Lay(float above, float cover)
                {
                    tone += (above - tone) * cover;
                    alpha += (1 - alpha) * cover;
                }
            }
        }
        var light = 0.11f * width;
        across = _acrossLight[index] = (int)MathF.Ceiling(2 * (light + 1.5f) / pixel);
        for (var x = 0; x < across; x++)
        {
            var cover = Cover((2 * (x + 0.5f) / across - 1) * (light + 1.5f), light);
            for (var y = 0; y < 4; y++) Put(x, 192 + index * 4 + y, cover, cover);
        }

        float Cover(float at, float half) => Math.Clamp((half - MathF.Abs(at)) / pixel + 0.5f, 0, 1);
    }

    void MakeGlow()
    {
        for (var y = 0; y < 128; y++)
        {
            for (var x = 0; x < 128; x++)
            {
                var glow = GlowAt(new Vector2(x - 63.5f, y - 63.5f).Length() / 62.5f);
                Put(128 + x, y, glow, glow);
            }
        }
        for (var y = 0; y < 64; y++)
        {
            for (var x = 0; x < 64; x++)
            {
                var light = MathF.Max(0, 1 - new Vector2(x - 31.5f, y - 31.5f).Length() / 30.5f);
                Put(448 + x, 128 + y, light, light);
            }
        }
    }

    /// <summary>The brightness of a glow, from its middle at 0 to its edge at 1.</summary>
    internal static float GlowAt(float way) => way switch
    {
        >= 1 => 0,
        > 0.55f => 0.16f * (1 - way) / 0.45f,
        > 0.25f => 0.55f - 0.39f * (way - 0.25f) / 0.3f,
        _ => 1 - 0.45f * way / 0.25f,
    };

    /// <summary>Fills all sizes of a shape from a function that is positive inside it. The shape spans -1 to 1, with y upwards.</summary>
    void Draw(Shape shape, Func<Vector2, float> inside)
    {
        for (int size = Shape.Largest, top = shape.Top; size >= Shape.Smallest; top += size, size /= 2)
        {
            for (var y = 0; y < size; y++)
            {
                for (var x = 0; x < size; x++)
                {
                    var reach = size / 2f - Shape.Margin;
                    var p = new Vector2(x + 0.5f - size / 2f, size / 2f - y - 0.5f) / reach;
                    var cover = Math.Clamp(inside(p) * reach + 0.5f, 0, 1);
                    Put(shape.Left + x, top + y, cover, cover);
                }
            }
        }
    }

    static float RoundedSquare(Vector2 p, float radius)
    {
        var q = Vector2.Max(Vector2.Abs(p) - new Vector2(1 - radius), Vector2.Zero);
        return radius - q.Length();
    }

    /// <summary>The function of a triangle that stands on the lower edge, with its tip at the top.</summary>
    static float Wedge(Vector2 p, float x) => MathF.Min(p.Y + 1, ((1 - p.Y) * 0.5f - x) * 0.894f);

    void Put(int x, int y, float tone, float alpha)
    {
        var i = (y * Width + x) * 4;
        _pixels[i] = _pixels[i + 1] = _pixels[i + 2] = (byte)(tone * 255 + 0.5f);
        _pixels[i + 3] = (byte)(alpha * 255 + 0.5f);
    }

    static Rect Tile(int x, int y, int size) =>
        new((x + 0.5f) / Width, (y + 0.5f) / Height, (size - 1f) / Width, (size - 1f) / Height);

    sealed class Holder
    {
        public readonly FieldSheet Sheet = new();
    }

    /// <summary>A small shape, drawn in several sizes so that its edge is about a pixel soft in each of them.</summary>
    internal readonly struct Shape(int left, int top)
    {
        internal const int Largest = 64, Smallest = 8;

        /// <summary>Texels between the shape and the edge of its tile.</summary>
        internal const float Margin = 1;

        internal int Left => left;

        internal int Top => top;

        /// <summary>The tile for a shape of the given size in pixels, and how much larger than the shape the tile is.</summary>
        internal Rect Tile(float pixels, out float growth)
        {
            int size = Largest, y = top;
            for (; size > Smallest && size > pixels * 1.5f; size /= 2) y += size;
            growth = size / (size - 2 * Margin);
            return new Rect((float)left / Width, (float)y / Height, (float)size / Width, (float)size / Height);
        }
    }

    /// <summary>The rows of the texture for one ring width.</summary>
    internal readonly struct Tube(int index, int across, int acrossLight)
    {
        /// <summary>The distance from the middle of the ring's line to the end of its shadow, as a share of the width.</summary>
        public float Reach => Extent(s_widths[index]) / s_widths[index];

        /// <summary>Half the width of the light line with its soft edge, as a share of the ring's width.</summary>
        public float LightReach => 0.11f + 1.5f / s_widths[index];

        public static float Left => 0.5f / Width;

        public float Right => (across - 0.5f) / Width;

        public float LightRight => (acrossLight - 0.5f) / Width;

        public float Middle => 0.5f * across / Width;

        /// <summary>
        /// The row for a piece that faces straight down. <see cref="DownToUp"/> leads from there to the one that faces up.
        /// </summary>
        public float Down => (index * Facings + 0.5f) / Height;

        public static float DownToUp => (Facings - 1f) / Height;

        public float Light => (192 + index * 4 + 2f) / Height;
    }
}
