using ScreenType = Spindrift.Dormant.ScreenByTypeAdjuster.ScreenType;

namespace Spindrift.Dormant;

/// <summary>Hides both of its lists when it is switched on, and shows one of them at the manager's next word.</summary>
public sealed class VisibilityByScreenTypeObjects : Component
{
    public SceneObject?[] mobileObjects = [], tabletObjects = [];

    UIScreenTypeManager? _manager;

    public static void SetupObjects(SceneObject?[] objects, bool isActive) => OnOffObjects.SetStatusForObjects(objects, isActive);

    public void Setup(ScreenType screenType)
    {
        Disable();
        // Crossed on purpose: an upright phone counts as a tablet.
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
