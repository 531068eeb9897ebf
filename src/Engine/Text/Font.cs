namespace Spindrift.Engine;

/// <summary>A letter of a font: its place on the font sheet and its measures, in shares of the font size.</summary>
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

    /// <summary>How far from its outline a glyph knows its distance.</summary>
    public float Reach { get; init; } = 0.12f;
}
