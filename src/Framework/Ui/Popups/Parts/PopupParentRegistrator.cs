namespace Spindrift.Framework;

/// <summary>Popups open on its object.</summary>
public sealed class PopupParentRegistrator : Component
{
    PopupManager? _popupManager;

    protected override void Enable() => (_popupManager = PopupManager.Instance)?.RegistratePopupParent(Object);

    protected override void Disable() => _popupManager.Live()?.UnregistratePopupParent(Object);
}
