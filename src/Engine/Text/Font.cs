namespace Spindrift.Engine;

/// <summary>
/// A letter of a font. All measures are shares of the font size.
/// </summary>
/// <param name="Uv">Its place on the font sheet, 0 to 1, y counting down from the top, with the margin that outlines need.</param>
/// <param name="Box">What that place covers, from the pen on the baseline, y upwards.</param>
/// <param name="Advance">How far the pen moves on.</param>
public readonly record struct Glyph(Rect Uv, Rect Box, float Advance);

/// <summary>A face of signed-distance glyphs. All measures are shares of the font size.</summary>
public sealed class Font(string name) : EngineObject
{
    public string Name { get; } = name;

    public Dictionary<int, Glyph> Glyphs { get; } = [];

    /// <summary>From the baseline up to the top of the line.</summary>
    public float Ascent { get; init; } = 1;

    /// <summary>From the baseline down to the bottom of the line.</summary>
    public float Descent { get; init; } = 0.25f;

    /// <summary>Height of a capital letter.</summary>
    public float CapHeight { get; init; } = 0.7f;

    /// <summary>
    /// How far from its outline a glyph knows its distance: the sheet holds 0.5 on the outline, 0 this far outside, 1 this far inside.
    /// </summary>
    public float Reach { get; init; } = 0.12f;
}
