using ScreenType = Spindrift.Dormant.ScreenByTypeAdjuster.ScreenType;

namespace Spindrift.Dormant;

/// <summary>Tells a scene which of its two layouts to use.</summary>
public sealed class UIScreenTypeManager : Component, ISceneComponent
{
    /// <summary>Whenever it is switched on, and when a type is forced.</summary>
    public event Action<ScreenType>? ScreenTypeChangeEvent;

    /// <summary>A phone is a long screen on its side. So every upright window is a tablet.</summary>
    public ScreenType CurrentScreenType =>
        D.I<DeviceStatus>().Live()?.AspectRationHigherThan(AspectRatioSupport.Aspect3by2) == true ? ScreenType.Phone : ScreenType.Tablet;

    /// <summary>Reaches the listeners, and leaves <see cref="CurrentScreenType"/> as it is.</summary>
    public void SelectScreenType(ScreenType screenType) => Events.Tell(ScreenTypeChangeEvent, screenType);

    protected override void Wake() => SceneComponentProvider.RegisterComponent(typeof(UIScreenTypeManager), this);

    protected override void Enable() => SelectScreenType(CurrentScreenType);
}
