namespace Spindrift.Framework;

/// <summary>The sea creatures used as portraits, each with its background colour.</summary>
public static class SeaPortraits
{
    static readonly Color s_violet = Color.Hex("#43307A"), s_amber = Color.Hex("#C4802E"), s_wine = Color.Hex("#B03E50"),
        s_green = Color.Hex("#14705C"), s_blue = Color.Hex("#2372B4"), s_rust = Color.Hex("#A5522C");

    static readonly OrderedDictionary<string, Color> s_tones = new()
    {
        ["avOctopus"] = s_violet, ["avWhale"] = s_amber, ["avCrab"] = s_green, ["avJelly"] = s_green, ["avPuffer"] = s_blue,
        ["avTurtle"] = s_wine, ["avShark"] = s_rust, ["avSeal"] = s_blue, ["avOtter"] = s_green, ["avPuffin"] = s_amber,
        ["avGull"] = s_violet,
    };

    public static IReadOnlyList<string> Names => s_tones.Keys;

    /// <summary>
    /// Returns a portrait; null for an unknown name. Store the name, not the sprite, which becomes invalid when a scene loads with
    /// higher-resolution pictures.
    /// </summary>
    public static Sprite? Find(string name) =>
        s_tones.ContainsKey(name) ? new ImageAssetReference(Bundled.Picture(Bundled.Ui, name)).Sprite : null;

    /// <summary>The name of the portrait that a made-up rival wears: this one, or the next if the signed-in player wears it.</summary>
    public static string ForRival(string name) =>
        Resolver.Find<IGameServicesClient>()?.LocalUser is { } player && player.PictureUrl.EndsWith(name, StringComparison.Ordinal)
            ? Names[(s_tones.IndexOf(name) + 1) % Names.Count]
            : name;

    /// <summary>The background colour of a portrait; null for other pictures.</summary>
    public static Color? ToneOf(Sprite picture)
    {
        foreach (var (name, tone) in s_tones)
            if (picture.Name.StartsWith(name, StringComparison.Ordinal)) return tone;
        return null;
    }
}
