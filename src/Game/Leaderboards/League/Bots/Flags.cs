using System.Numerics;

namespace Spindrift.Leaderboards;

/// <summary>Flags made of bands, a cross or a disc, each painted when first drawn.</summary>
static class Flags
{
    const int Width = 96, Height = 64;
    const float Corner = 10, Outline = 4;
    const int White = 0xF6F4EC, Red = 0xDC3440, Blue = 0x1F58B8, Navy = 0x1B3478, Sky = 0x3A8ADA, Yellow = 0xFFD03C, Green = 0x1E9E5C,
        Black = 0x24242A, Orange = 0xFF8A3C, Ink = 0x04121A;

    /// <summary>For each country, the colour at a point counted from the upper left corner.</summary>
    static readonly OrderedDictionary<string, Func<int, int, int>> s_designs = new()
    {
        ["AT"] = Lying(Red, White, Red), ["BE"] = Upright(Black, Yellow, Red), ["CO"] = Lying(Yellow, Yellow, Navy, Red),
        ["DE"] = Lying(Black, Red, Yellow), ["DK"] = Cross(Red, White, White), ["EE"] = Lying(Sky, Black, White),
        ["ES"] = Lying(Red, Yellow, Yellow, Red), ["FI"] = Cross(White, Navy, Navy), ["FR"] = Upright(Navy, White, Red),
        ["HU"] = Lying(Red, White, Green), ["ID"] = Lying(Red, White), ["IE"] = Upright(Green, White, Orange),
        ["IS"] = Cross(Blue, White, Red), ["IT"] = Upright(Green, White, Red), ["JP"] = Disc(White, Red),
        ["NG"] = Upright(Green, White, Green), ["NL"] = Lying(Red, White, Blue), ["NO"] = Cross(Red, White, Navy),
        ["PE"] = Upright(Red, White, Red), ["PL"] = Lying(White, Red), ["RO"] = Upright(Navy, Yellow, Red),
        ["RU"] = Lying(White, Blue, Red), ["SE"] = Cross(Blue, Yellow, Yellow), ["UA"] = Lying(Blue, Yellow),
    };

    sealed class Made : Dictionary<string, Sprite>;

    internal static IReadOnlyList<string> Countries => s_designs.Keys;

    internal static Sprite Of(string country)
    {
        var made = Game.Shared<Made>();
        if (made.TryGetValue(country, out var flag)) return flag;
        var texture = new Texture(Width, Height, () => Paint(s_designs[country]));
        return made[country] = new Sprite(texture, new Rect(0, 0, 1, 1), new Vector2(Width, Height)) { Name = country };
    }

    static Func<int, int, int> Lying(params int[] bands) => (_, y) => bands[y * bands.Length / Height];

    static Func<int, int, int> Upright(params int[] bands) => (x, _) => bands[x * bands.Length / Width];

    static Func<int, int, int> Cross(int field, int edge, int core) => (x, y) =>
        Math.Min(Math.Abs(x - 35.5f), Math.Abs(y - 31.5f)) switch { < 4 => core, < 7 => edge, _ => field };

    static Func<int, int, int> Disc(int field, int disc) => (x, y) => FromMiddle(x, y).Length() < 17 ? disc : field;

    static Vector2 FromMiddle(int x, int y) => new(x + 0.5f - Width / 2f, y + 0.5f - Height / 2f);

    /// <summary>Paints a flag with the round corners and dark outline of an icon.</summary>
    static byte[] Paint(Func<int, int, int> design)
    {
        var pixels = new byte[Width * Height * 4];
        var straight = new Vector2(Width / 2f - Corner, Height / 2f - Corner);
        for (var at = 0; at < Width * Height; at++)
        {
            var (y, x) = Math.DivRem(at, Width);
            var depth = Corner + 0.5f - Vector2.Max(Vector2.Abs(FromMiddle(x, y)) - straight, Vector2.Zero).Length();
            var (alpha, cloth, color) = (Math.Clamp(depth, 0, 1), Math.Clamp(depth - Outline, 0, 1), design(x, y));
            for (var channel = 0; channel < 3; channel++)
            {
                var shift = 16 - 8 * channel;
                pixels[at * 4 + channel] = (byte)(alpha * float.Lerp(Ink >> shift & 255, color >> shift & 255, cloth));
            }
            pixels[at * 4 + 3] = (byte)(alpha * 255);
        }
        return pixels;
    }
}
