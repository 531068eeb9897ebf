/*
 * Keeps its object among the manager's popup parents while enabled; the earliest one still
 * registered is the one used.
 */
namespace Spindrift.Framework;

/// <summary>Makes its object the parent of popups.</summary>
public sealed class PopupParentRegistrator : Component
{
    PopupManager? _popupManager;

    protected override void Enable() => (_popupManager = PopupManager.Instance)?.RegistratePopupParent(Object);

    protected override void Disable() => _popupManager.Live()?.UnregistratePopupParent(Object);
}
