namespace Spindrift.Framework;

/// <summary>Names of variants: "ui.hd" and "ui.md" are variants of "ui". A name without a dot has none.</summary>
public sealed partial class CommonAssetBundleManager
{
    /// <summary>Caches names, since screens ask for them every frame.</summary>
    sealed class Names
    {
        public readonly Dictionary<string, string> Stripped = [];
        public readonly Dictionary<(string Name, string Variant), string> Varianted = [];
    }

    string? _activeVariant;

    /// <summary>Raised at every assignment, with the previous and the new variant.</summary>
    public event Action<string?, string>? ActiveVariantChanged;

    /// <summary>The variant in which bundles are opened: the chooser's, unless another is set. Open bundles do not change.</summary>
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

    /// <summary>The bundle's name in the active variant.</summary>
    public string VariantedName(string name)
    {
        if (!IsBundleVarianted(name)) return name;
        var known = Game.Shared<Names>().Varianted;
        var key = (name, ActiveVariant);
        return known.TryGetValue(key, out var varianted) ? varianted : known[key] = $"{StripVariantName(name)}.{ActiveVariant}";
    }

    internal string GetBestVariantName(string name) => VariantedName(name);
}
