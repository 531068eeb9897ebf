namespace Spindrift.Engine;

/// <summary>Fades, locks or opens a whole part of the user interface. Nested groups multiply their alpha.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1;

    /// <summary>Off: the buttons below neither react nor look usable.</summary>
    public bool Interactable = true;

    /// <summary>Off: touches go through to what lies behind.</summary>
    public bool BlocksTouches
    {
        get;
        set
        {
            field = value;
            Object?.Game?.Hover.IsStale = true;
        }
    } = true;
}
