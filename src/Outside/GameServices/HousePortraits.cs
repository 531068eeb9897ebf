using System.Numerics;
using Spindrift.Engine;
using Spindrift.Framework;

namespace Spindrift.Outside;

/// <summary>
/// Makes the photographs of the computed players: a sea creature on a coloured background, served as a file like any picture from the web.
/// </summary>
static class HousePortraits
{
    const string Folder = "house://portraits/";
    const int Side = 256, CreatureSide = 184;

    internal static string AddressOf(string portrait) => Folder + portrait;

    internal static bool TryFetch(string url, Action<byte[]?> done)
    {
        if (!url.StartsWith(Folder, StringComparison.Ordinal)) return false;
        if (SeaPortraits.Find(url[Folder.Length..]) is { Texture: { } texture } creature && SeaPortraits.ToneOf(creature) is { } tone)
            Game.Current.MainThread.Work(() => Png.Of(Side, Side, Photograph(texture, new Vector3(tone.R, tone.G, tone.B) * 255)), done);
        else done(null);
        return true;
    }

    /// <summary>The picture's pixels, three bytes each.</summary>
    static byte[] Photograph(Texture creature, Vector3 tone)
    {
        const int Margin = (Side - CreatureSide) / 2;
        var pixels = new byte[Side * Side * 3];
        for (var at = 0; at < Side * Side; at++)
        {
            var (y, x) = Math.DivRem(at, Side);
            var over = Mean(creature, x - Margin, y - Margin);
            var color = over.AsVector3() + tone * float.Lerp(1, 0.7f, (float)y / Side) * (1 - over.W / 255);
            for (var channel = 0; channel < 3; channel++) pixels[at * 3 + channel] = (byte)Math.Min(255, color[channel]);
        }
        return pixels;
    }

    /// <summary>Averages sixteen samples within one pixel of the reduced picture; transparent beside it.</summary>
    static Vector4 Mean(Texture creature, int x, int y)
    {
        if (x is < 0 or >= CreatureSide || y is < 0 or >= CreatureSide) return Vector4.Zero;
        var (sum, source) = (Vector4.Zero, creature.Pixels);
        for (var point = 0; point < 16; point++)
        {
            var row = (y * 4 + point / 4) * creature.Height / (CreatureSide * 4);
            var at = 4 * (row * creature.Width + (x * 4 + point % 4) * creature.Width / (CreatureSide * 4));
            sum += new Vector4(source[at], source[at + 1], source[at + 2], source[at + 3]);
        }
        return sum / 16;
    }
}
