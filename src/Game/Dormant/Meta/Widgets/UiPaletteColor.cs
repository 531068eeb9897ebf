namespace Spindrift.Dormant;

/// <summary>Gives its object's text or picture the colour of a role whenever it is enabled.</summary>
public sealed class UiPaletteColor : Component
{
    public UiColorRole role;

    /// <summary>Whether the present transparency is kept.</summary>
    public bool keepAlpha = true;

    /// <summary>The palette; null for the game's.</summary>
    public UiPalette? palette;

    public UiColorRole Role => role;

    protected override void Enable()
    {
        if (Object.Get<IColored>() is not { } element) return;
        var color = (palette ??= UiPalette.OfGame()).Get(role);
        element.Color = keepAlpha ? color with { A = element.Color.A } : color;
    }
}
