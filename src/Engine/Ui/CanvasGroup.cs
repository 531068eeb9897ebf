namespace Spindrift.Engine;

/// <summary>Fades, disables or lets touches through a whole part of the user interface. Nested groups multiply their alpha.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha = 1;

    /// <summary>Whether the buttons below react and look usable.</summary>
    public bool Interactable = true;

    /// <summary>Whether the part receives touches. If not, they go to what lies behind.</summary>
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
