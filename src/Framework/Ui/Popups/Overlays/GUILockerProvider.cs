namespace Spindrift.Framework;

/// <summary>Keeps one overlay under the parent of the popups. It is made when it is first wanted in a scene.</summary>
public class GUILockerProvider : Component
{
    /// <summary>Makes the overlay under a parent.</summary>
    public Func<SceneObject, GUILocker>? guiLockerBlueprint;

    bool _provides;

    public GUILocker? currentGuiLocker { get => field.Live(); private set; }

    /// <summary>Put into its place: a blackout behind, any other in front. Null without a parent, or when it is of another class.</summary>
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

/// <summary>Never has an overlay.</summary>
public sealed class PlinthUIGUILockerProvider : GUILockerProvider
{
    protected override void Enable() { }
}
