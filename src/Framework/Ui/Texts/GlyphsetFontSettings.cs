namespace Spindrift.Framework;

/// <summary>What texts fall back on. A reference that is not set leaves its setting alone; one to anything else empties it.</summary>
public sealed class GlyphsetFontSettings : SingletonDatasheet<GlyphsetFontSettings>
{
    public AssetReference? defaultFont;

    /// <summary>In the order in which they are asked for a letter.</summary>
    public List<AssetReference> fallbackFonts = [];

    /// <summary>Leads to a <see cref="TextPictures"/>.</summary>
    public AssetReference? defaultSpriteAsset;

    /// <summary>Once the bundles can be opened.</summary>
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

/// <summary>Pictures that texts may name, beside those of the sheet.</summary>
public sealed class TextPictures : SettingsAsset
{
    public List<Sprite> pictures = [];
}
