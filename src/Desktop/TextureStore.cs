/*
 * Uploads a texture's pixels the first time Find is asked for it, and again whenever its Version
 * differs from the one last uploaded. The table finds the entry for a texture, while the list
 * holds the same entries so that DropDestroyed can free the graphics memory of textures that are
 * gone. Load also works on its own, for pixels that belong to no Texture.
 */
using System.Runtime.CompilerServices;
using Raylib_cs;
using Spindrift.Engine;

namespace Spindrift.Desktop;

/// <summary>The textures on the graphics card. They are loaded when first drawn, and deleted together with the game's texture.</summary>
sealed unsafe class TextureStore
{
    sealed class Loaded(Texture texture)
    {
        /// <summary>
        /// Weak, because _all holds this entry strongly and would otherwise keep the game's texture
        /// from being collected.
        /// </summary>
        public readonly WeakReference<Texture> Texture = new(texture);
        public uint Id;
        public int Version;

        public bool IsWanted => Texture.TryGetTarget(out var texture) && Life.Alive(texture);
    }

    readonly ConditionalWeakTable<Texture, Loaded> _byTexture = [];
    readonly List<Loaded> _all = [];

    internal uint Find(Texture texture)
    {
        if (!_byTexture.TryGetValue(texture, out var loaded))
        {
            loaded = new Loaded(texture);
            _byTexture.Add(texture, loaded);
            _all.Add(loaded);
        }
        if (loaded.Id != 0 && loaded.Version == texture.Version) return loaded.Id;
        if (loaded.Id != 0) Rlgl.UnloadTexture(loaded.Id);
        loaded.Version = texture.Version;
        var pixels = Mipmaps.Of(texture.Pixels, texture.Width, texture.Height, out var levels);
        loaded.Id = Load(pixels, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, levels);
        return loaded.Id;
    }

    internal void DropDestroyed()
    {
        // Runs backwards, since RemoveAt moves only the entries behind i, which have been checked
        // already.
        for (var i = _all.Count - 1; i >= 0; i--)
        {
            if (_all[i].IsWanted) continue;
            Rlgl.UnloadTexture(_all[i].Id);
            _all.RemoveAt(i);
        }
    }

    /// <summary>Creates a texture from the pixels of all its mipmap levels, one after another.</summary>
    internal static uint Load(ReadOnlySpan<byte> pixels, int width, int height, PixelFormat format, int levels)
    {
        uint id = 0;
        fixed (byte* data = pixels)
        {
            if (format == PixelFormat.UncompressedR8G8B8A8) id = TextureStorage.Load(data, width, height, levels);
            // Reached for other formats, and when TextureStorage returned 0 because its functions
            // were not found.
            if (id == 0) id = Rlgl.LoadTexture(data, width, height, format, levels);
        }
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, levels > 1 ? Rlgl.TEXTURE_FILTER_MIP_LINEAR : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
    }
}
