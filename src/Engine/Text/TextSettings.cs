namespace Spindrift.Engine;

/// <summary>What the texts of the running game fall back on. Set at start-up, before the first text is shown.</summary>
public sealed class TextSettings
{
    public static TextSettings Current => Game.Shared<TextSettings>();

    /// <summary>For styles whose font is not on the sheet.</summary>
    public Font? DefaultFont { get; set; }

    /// <summary>Asked in this order for letters that a font lacks; then every font of the sheet is.</summary>
    public List<Font> Fallbacks { get; } = [];

    /// <summary>The pictures that texts name by number.</summary>
    public Dictionary<int, Sprite> NumberedPictures { get; } = [];

    /// <summary>The pictures that texts name by word; other words are looked up on the sheet.</summary>
    public Dictionary<string, Sprite> NamedPictures { get; } = [];

    /// <summary>Colours written inside texts that are shown as others.</summary>
    public Dictionary<Color, Color> Colors { get; } = [];

    /// <summary>The font of that name, or the one that stands in for it.</summary>
    public Font FontOf(string name) =>
        Sheet.Current.Fonts.GetValueOrDefault(name) ?? DefaultFont.Live() ?? Sheet.Current.Fonts.Values.FirstOrDefault() ?? s_none;

    internal Sprite? Picture(ReadOnlySpan<char> name)
    {
        if (int.TryParse(name, out var number) && NumberedPictures.TryGetValue(number, out var numbered)) return numbered;
        if (NamedPictures.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var named)) return named;
        return Sheet.Current.Sprites.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var sprite) ? sprite : null;
    }

    /// <summary>The glyph of a character, from whichever font has it.</summary>
    internal Glyph GlyphOf(int code, ref Font font)
    {
        if (font.Glyphs.TryGetValue(code, out var glyph) || TryOthers(code, ref font, out glyph)) return glyph;
        // The narrow and fixed spaces of some languages' numbers are missing from most fonts.
        var stand = Letter.IsSpace(code) ? ' ' : '?';
        return font.Glyphs.TryGetValue(stand, out glyph) ? glyph : new Glyph(default, default, stand == ' ' ? 0.25f : 0.5f);
    }

    // Text can be measured where no font was loaded, in tests and simulations.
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
