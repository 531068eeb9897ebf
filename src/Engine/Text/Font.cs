namespace Spindrift.Engine;

/// <summary>A letter of a font. All measures are shares of the font size.</summary>
/// <param name="Uv">Its area on the font sheet, 0 to 1, y counting down from the top, with the margin that outlines need.</param>
/// <param name="Box">What that area covers, relative to the pen on the baseline, y upwards.</param>
/// <param name="Advance">How far the pen moves on.</param>
public readonly record struct Glyph(Rect Uv, Rect Box, float Advance);

/// <summary>A typeface of signed-distance glyphs. All measures are shares of the font size.</summary>
public sealed class Font(string name) : EngineObject
{
    public string Name { get; } = name;

    public Dictionary<int, Glyph> Glyphs { get; } = [];

    /// <summary>Distance from the baseline up to the top of the line.</summary>
    public float Ascent { get; init; } = 1;

    /// <summary>Distance from the baseline down to the bottom of the line.</summary>
    public float Descent { get; init; } = 0.25f;

    /// <summary>Height of a capital letter.</summary>
    public float CapHeight { get; init; } = 0.7f;

    /// <summary>The range of a glyph's distances: the sheet holds 0.5 on the outline, 0 this far outside and 1 this far inside.</summary>
    public float Reach { get; init; } = 0.12f;
}
