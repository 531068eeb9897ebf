using Raylib_cs;
using Spindrift.Engine;
using Image = Raylib_cs.Image;

namespace Spindrift.Desktop;

/// <summary>Saves the frame that was drawn last, before it is shown, as a PNG file.</summary>
static class Photograph
{
    internal static unsafe bool Save(string file, int width, int height)
    {
        var pixels = Rlgl.ReadScreenPixels(width, height);
        var image = new Image { Data = pixels, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
        if (!new ReadOnlySpan<uint>(pixels, width * height).ContainsAnyExcept(*(uint*)pixels)) Log.Warning($"{file} shows a single colour");
        var saved = (bool)Raylib.ExportImage(image, file);
        Raylib.UnloadImage(image);
        return saved;
    }
}
