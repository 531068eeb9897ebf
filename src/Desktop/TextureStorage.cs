using System.Runtime.InteropServices;
using Raylib_cs;

namespace Spindrift.Desktop;

/// <summary>
/// Loads a picture with all its halves into storage that is allocated once. The library allocates level by level, and drivers then do it
/// all again.
/// </summary>
static unsafe class TextureStorage
{
    const uint Texture2D = 0x0DE1, FourBytes = 0x8058, Rgba = 0x1908, Bytes = 0x1401;

    static readonly delegate* unmanaged<uint, int, uint, int, int, void> s_allocate;
    static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> s_fill;

    static TextureStorage()
    {
        if (!NativeLibrary.TryLoad(Raylib.NativeLibName, typeof(Raylib).Assembly, null, out var library)) return;
        s_allocate = (delegate* unmanaged<uint, int, uint, int, int, void>)Function("glad_glTexStorage2D");
        s_fill = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Function("glad_glTexSubImage2D");

        void* Function(string name) => NativeLibrary.TryGetExport(library, name, out var found) ? *(void**)found : null;
    }

    /// <summary>Returns 0 where the driver or the library cannot do it.</summary>
    internal static uint Load(byte* pixels, int width, int height, int levels)
    {
        if (s_allocate == null || s_fill == null) return 0;
        var id = Rlgl.LoadTexture(null, 1, 1, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.EnableTexture(id);
        s_allocate(Texture2D, levels, FourBytes, width, height);
        for (var level = 0; level < levels; level++)
        {
            s_fill(Texture2D, level, 0, 0, width, height, Rgba, Bytes, pixels);
            pixels += width * height * 4;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        Rlgl.DisableTexture();
        return id;
    }
}
