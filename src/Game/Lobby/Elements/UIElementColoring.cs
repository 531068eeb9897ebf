namespace Spindrift.Lobby;

/// <summary>Applies named colour schemes to pictures, texts and outlines, and can restore their original colours.</summary>
public sealed class UIElementColoring : Component
{
    /// <param name="isOutline">Whether the colour is applied to the outline and drop of a label instead of its text.</param>
    public sealed record ColorComponent(Component? component, Color color, bool isOutline = false);

    public sealed record ColorSettings(string settingName, params ColorComponent[] colorComponents);

    /// <summary>The colour schemes. They are read only once, and of two with the same name the first counts.</summary>
    public List<ColorSettings> settings = [];

    readonly HashSet<string> _changed = [];
    Dictionary<string, (ColorComponent[] Wanted, ColorComponent[] Origin)>? _schemes;

    /// <summary>Applies the colour scheme of that name. An unknown name changes nothing.</summary>
    public void SetColors(string settingName)
    {
        Wake();
        if (!_schemes!.TryGetValue(settingName, out var scheme)) return;
        _changed.Add(settingName);
        Array.ForEach(scheme.Wanted, Paint);
    }

    public void ResetColors()
    {
        foreach (var name in _changed) Array.ForEach(_schemes![name].Origin, Paint);
    }

    protected override void Wake() => _schemes ??= settings
        .Where(static scheme => !string.IsNullOrEmpty(scheme.settingName))
        .DistinctBy(static scheme => scheme.settingName)
        .ToDictionary(static scheme => scheme.settingName, static s => (s.colorComponents, Array.ConvertAll(s.colorComponents, AsItIs)));

    static ColorComponent AsItIs(ColorComponent part) => part with
    {
        color = part.component switch
        {
            Label label when part.isOutline => label.Style.OutlineColor,
            IColored colored => colored.Color,
            _ => Color.White,
        },
    };

    static void Paint(ColorComponent part)
    {
        if (part.component.Live() is Label label && part.isOutline) label.Style = label.Style with { OutlineColor = part.color };
        else if (part.component.Live() is IColored colored) colored.Color = part.color;
    }
}
