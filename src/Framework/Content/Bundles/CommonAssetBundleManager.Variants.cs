namespace Spindrift.Framework;

/// <summary>Names: "ui.hd" and "ui.md" are the variants of "ui". A name without a dot has none.</summary>
public sealed partial class CommonAssetBundleManager
{
    /// <summary>Screens ask in every frame, so no name is put together twice.</summary>
    sealed class Names
    {
        public readonly Dictionary<string, string> Stripped = [];
        public readonly Dictionary<(string Name, string Variant), string> Varianted = [];
    }

    string? _activeVariant;

    /// <summary>With the previous variant and the new one, at every assignment.</summary>
    public event Action<string?, string>? ActiveVariantChanged;

    /// <summary>The chooser's, until somebody sets another. What is open stays so.</summary>
    public string ActiveVariant
    {
        get => _activeVariant ??= AssetBundleChooser.Instance?.ChosenVariant ?? "";
        set
        {
            var previous = _activeVariant;
            _activeVariant = value;
            Events.Each(ActiveVariantChanged, listener => listener(previous, value));
        }
    }

    public static string StripVariantName(string? name)
    {
        if (name is null) return "";
        var known = Game.Shared<Names>().Stripped;
        return known.TryGetValue(name, out var stripped) ? stripped : known[name] = Bundle.BaseName(name);
    }

    public static string GetVariantName(string? name) => name?.LastIndexOf('.') is >= 0 and var dot ? name[(dot + 1)..] : "";

    public bool IsBundleVarianted(string? name) => name?.Contains('.') == true;

    /// <summary>The same bundle in the active variant.</summary>
    public string VariantedName(string name)
    {
        if (!IsBundleVarianted(name)) return name;
        var known = Game.Shared<Names>().Varianted;
        var key = (name, ActiveVariant);
        return known.TryGetValue(key, out var varianted) ? varianted : known[key] = $"{StripVariantName(name)}.{ActiveVariant}";
    }

    internal string GetBestVariantName(string name) => VariantedName(name);
}
