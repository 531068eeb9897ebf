using Spindrift.Engine;
using StbImageSharp;

namespace Spindrift.Core;

/// <summary>Decodes PNG and JPEG files from outside, within limits of size. Any thread may call it.</summary>
public static class PictureDecoder
{
    /// <summary>The largest file that is decoded. Downloads should stop there.</summary>
    public const int MostBytes = 4 << 20;

    // A few bytes can claim to be a picture that fills the memory.
    const int LongestSide = 4096;

    static ReadOnlySpan<byte> Png => [0x89, 0x50, 0x4E, 0x47];

    static ReadOnlySpan<byte> Jpeg => [0xFF, 0xD8, 0xFF];

    /// <summary>Decodes a file. Null when it is no picture, damaged or too large.</summary>
    public static Texture? Decode(byte[] file)
    {
        if (file.Length > MostBytes || !(file.AsSpan().StartsWith(Png) || file.AsSpan().StartsWith(Jpeg))) return null;
        try
        {
            using var stream = new MemoryStream(file);
            if (ImageInfo.FromStream(stream) is not { Width: > 0 and <= LongestSide, Height: > 0 and <= LongestSide }) return null;
            var image = ImageResult.FromMemory(file, ColorComponents.RedGreenBlueAlpha);
            Premultiply(image.Data);
            return new Texture(image.Width, image.Height, image.Data);
        }
        catch (Exception)
        {
            return null;        // the decoder has no exception of its own for a damaged file
        }
    }

    static void Premultiply(byte[] pixels)
    {
        for (var at = 0; at < pixels.Length; at += 4)
            for (var channel = at; channel < at + 3; channel++) pixels[channel] = (byte)((pixels[channel] * pixels[at + 3] + 127) / 255);
    }
}
