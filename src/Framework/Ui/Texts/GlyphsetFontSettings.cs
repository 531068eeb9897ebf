namespace Spindrift.Framework;

/// <summary>
/// Sets the fallback fonts and pictures of texts. A missing reference leaves a setting unchanged; one to an unsuitable asset clears it.
/// </summary>
public sealed class GlyphsetFontSettings : SingletonDatasheet<GlyphsetFontSettings>
{
    public AssetReference? defaultFont;

    /// <summary>Fonts to search for missing characters, in order.</summary>
    public List<AssetReference> fallbackFonts = [];

    /// <summary>Reference to a <see cref="TextPictures"/> asset.</summary>
    public AssetReference? defaultSpriteAsset;

    /// <summary>Applies the settings. Call it when bundles can be opened.</summary>
    public void Setup()
    {
        var settings = TextSettings.Current;
        if (IsSet(defaultFont)) settings.DefaultFont = defaultFont!.Asset as Font;
        if (fallbackFonts.Count > 0) settings.Fallbacks.Clear();
        foreach (var reference in fallbackFonts)
            if (reference.Asset is Font font) settings.Fallbacks.Add(font);
        if (!IsSet(defaultSpriteAsset)) return;
        settings.NamedPictures.Clear();
        foreach (var picture in (defaultSpriteAsset!.Asset as TextPictures)?.pictures ?? []) settings.NamedPictures[picture.Name] = picture;
    }

    static bool IsSet(AssetReference? reference) => reference is { IsEmpty: false } or { IsLoaded: true };
}

/// <summary>Additional pictures that texts can contain, besides the built-in ones.</summary>
public sealed class TextPictures : SettingsAsset
{
    public List<Sprite> pictures = [];
}
