using ScreenType = Spindrift.Dormant.ScreenByTypeAdjuster.ScreenType;

namespace Spindrift.Dormant;

/// <summary>Tells a scene which of its two layouts to use.</summary>
public sealed class UIScreenTypeManager : Component, ISceneComponent
{
    /// <summary>Raised when the component is enabled, and when a type is forced.</summary>
    public event Action<ScreenType>? ScreenTypeChangeEvent;

    /// <summary>
    /// The type of the current screen. A phone is a long screen in landscape, so every portrait window counts as a tablet.
    /// </summary>
    public ScreenType CurrentScreenType =>
        D.I<DeviceStatus>().Live()?.AspectRationHigherThan(AspectRatioSupport.Aspect3by2) == true ? ScreenType.Phone : ScreenType.Tablet;

    /// <summary>Notifies the listeners without changing <see cref="CurrentScreenType"/>.</summary>
    public void SelectScreenType(ScreenType screenType) => Events.Tell(ScreenTypeChangeEvent, screenType);

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(UIScreenTypeManager), this);

    protected override void Enable() => SelectScreenType(CurrentScreenType);
}
