namespace Spindrift.Framework;

/// <summary>Provides an overlay below the popups' parent, created on first use in a scene.</summary>
public class GUILockerProvider : Component
{
    /// <summary>Creates the overlay below a given parent.</summary>
    public Func<SceneObject, GUILocker>? guiLockerBlueprint;

    bool _provides;

    public GUILocker? currentGuiLocker { get => field.Live(); private set; }

    /// <summary>
    /// Returns the overlay at its proper position: behind the popups for a blackout, otherwise in front. Null without a parent, or if it
    /// has another class.
    /// </summary>
    public T? GetGuiLocker<T>() where T : GUILocker
    {
        if (currentGuiLocker is null && _provides && Resolver.Find<IPopupManager>()?.PopupParent is { Active: true } parent)
            currentGuiLocker = guiLockerBlueprint?.Invoke(parent);
        currentGuiLocker?.TakePlace();
        return currentGuiLocker as T;
    }

    protected override void Enable() => _provides = true;

    protected override void Disable() => _provides = false;
}
