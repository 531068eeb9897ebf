namespace Spindrift.Engine;

/// <summary>
/// The two textures that every frame is drawn from: pictures (icons, glows, a white corner) and signed-distance glyphs.
/// The build makes them; the game loads them with their table of names, in which the icons of single features stand as well.
/// </summary>
public sealed class Sheet
{
    /// <summary>Pixels along each side of the picture sheet.</summary>
    public const int Size = 2048;

    /// <summary>The sheet of the running game; an empty one where the build's files are missing.</summary>
    public static Sheet Current => Game.Current.Devices.Sheet;

    public Dictionary<string, Sprite> Sprites { get; } = [];

    public Dictionary<string, Font> Fonts { get; } = [];

    /// <summary>
    /// The pictures, four bytes a pixel with premultiplied colours, rows from the top, followed by their halves down to one pixel.
    /// Null once the graphics card has them.
    /// </summary>
    public byte[]? PicturePixels { get; set; }

    /// <summary>The glyphs' distances, one byte a pixel: 128 lies on the outline.</summary>
    public byte[]? GlyphPixels { get; set; }

    /// <summary>How much a distance of the whole sheet would change a glyph's value.</summary>
    public float GlyphSlope { get; set; }

    /// <summary>A sprite by name, or null.</summary>
    public Sprite? Find(string name) => Sprites.GetValueOrDefault(name);
}
