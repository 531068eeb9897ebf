using ScreenType = Spindrift.Dormant.ScreenByTypeAdjuster.ScreenType;

namespace Spindrift.Dormant;

/// <summary>Hides both of its lists when enabled, and shows one when the screen type manager reports a type.</summary>
public sealed class VisibilityByScreenTypeObjects : Component
{
    public SceneObject?[] mobileObjects = [], tabletObjects = [];

    UIScreenTypeManager? _manager;

    public static void SetupObjects(SceneObject?[] objects, bool isActive) => OnOffObjects.SetStatusForObjects(objects, isActive);

    public void Setup(ScreenType screenType)
    {
        Disable();
        // Swapped on purpose: a phone in portrait counts as a tablet.
        SetupObjects(screenType switch { ScreenType.Phone => tabletObjects, ScreenType.Tablet => mobileObjects, _ => [] }, true);
    }

    protected override void Enable()
    {
        SetupObjects([.. tabletObjects, .. mobileObjects], false);
        _manager = S.DI<UIScreenTypeManager>(onlyActive: false);
        _manager?.ScreenTypeChangeEvent += Setup;
    }

    protected override void Disable() => _manager?.ScreenTypeChangeEvent -= Setup;
}
