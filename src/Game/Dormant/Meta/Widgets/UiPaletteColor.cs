namespace Spindrift.Dormant;

/// <summary>Gives the text or picture on its object the colour of a role, whenever it is switched on.</summary>
public sealed class UiPaletteColor : Component
{
    public UiColorRole role;

    /// <summary>It stays as transparent as it is.</summary>
    public bool keepAlpha = true;

    /// <summary>Without one, that of the game.</summary>
    public UiPalette? palette;

    public UiColorRole Role => role;

    protected override void Enable()
    {
        if (Object.Get<IColored>() is not { } element) return;
        var color = (palette ??= UiPalette.OfGame()).Get(role);
        element.Color = keepAlpha ? color with { A = element.Color.A } : color;
    }
}
