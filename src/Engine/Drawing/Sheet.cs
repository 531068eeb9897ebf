using System.Buffers;

namespace Spindrift.Engine;

/// <summary>
/// The two textures that every frame is drawn from: pictures (icons, glows, a white corner) and signed-distance
/// glyphs. The build makes them together with a table of names, which also lists pictures outside of the sheet.
/// </summary>
public sealed class Sheet
{
    /// <summary>Width and height of the picture sheet in pixels.</summary>
    public const int Size = 2048;

    /// <summary>The sheet of the running game; empty where the build's files are missing.</summary>
    public static Sheet Current => Game.Current.Devices.Sheet;

    public Dictionary<string, Sprite> Sprites { get; } = [];

    public Dictionary<string, Font> Fonts { get; } = [];

    /// <summary>
    /// The pictures with their halves down to one pixel: four bytes a pixel, premultiplied, rows
    /// from the top. Null once the graphics card has them.
    /// </summary>
    public IMemoryOwner<byte>? PicturePixels { get; set; }

    /// <summary>The glyphs as distances, one byte a pixel: 128 lies on the outline.</summary>
    public IMemoryOwner<byte>? GlyphPixels { get; set; }

    /// <summary>The change of a glyph's value over a distance as wide as the whole sheet.</summary>
    public float GlyphSlope { get; set; }

    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);
}
