namespace Spindrift.Engine;

/// <summary>Fonts, pictures and colours for all texts of the running game. Set at start-up, before the first text is shown.</summary>
public sealed class TextSettings
{
    public static TextSettings Current => Game.Shared<TextSettings>();

    /// <summary>Replaces fonts that are not on the sheet.</summary>
    public Font? DefaultFont { get; set; }

    /// <summary>Fonts to search for letters that a font lacks, in this order; after them every font of the sheet is searched.</summary>
    public List<Font> Fallbacks { get; } = [];

    /// <summary>The pictures that texts refer to by number.</summary>
    public Dictionary<int, Sprite> NumberedPictures { get; } = [];

    /// <summary>The pictures that texts refer to by word; other words are looked up on the sheet.</summary>
    public Dictionary<string, Sprite> NamedPictures { get; } = [];

    /// <summary>Replacements for colours written inside texts.</summary>
    public Dictionary<Color, Color> Colors { get; } = [];

    /// <summary>The font of that name, or its replacement.</summary>
    public Font FontOf(string name) =>
        Sheet.Current.Fonts.GetValueOrDefault(name) ?? DefaultFont.Live() ?? Sheet.Current.Fonts.Values.FirstOrDefault() ?? s_none;

    internal Sprite? Picture(ReadOnlySpan<char> name)
    {
        if (int.TryParse(name, out var number) && NumberedPictures.TryGetValue(number, out var numbered)) return numbered;
        if (NamedPictures.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var named)) return named;
        return Sheet.Current.Sprites.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var sprite) ? sprite : null;
    }

    /// <summary>The glyph of a character, from any font that has it.</summary>
    internal Glyph GlyphOf(int code, ref Font font)
    {
        if (font.Glyphs.TryGetValue(code, out var glyph) || TryOthers(code, ref font, out glyph)) return glyph;
        // Most fonts lack the narrow and fixed spaces that some languages use in numbers.
        var stand = Letter.IsSpace(code) ? ' ' : '?';
        return font.Glyphs.TryGetValue(stand, out glyph) ? glyph : new Glyph(default, default, stand == ' ' ? 0.25f : 0.5f);
    }

    // Tests and simulations can measure text without any font.
    static readonly Font s_none = new("none");

    bool TryOthers(int code, ref Font font, out Glyph glyph)
    {
        foreach (var other in Fallbacks.Concat(Sheet.Current.Fonts.Values))
        {
            if (!other.Glyphs.TryGetValue(code, out glyph)) continue;
            font = other;
            return true;
        }
        glyph = default;
        return false;
    }
}
