namespace Spindrift.Dormant;

/// <summary>A step of a queue that opens a popup and ends when that closes. It fails if there is no popup.</summary>
public class PopupConditionAction : MBConditionAction
{
    public string _popupResource = "";

    public string PopupResource => _popupResource;

    public override bool StartAction()
    {
        var starts = base.StartAction();
        if (starts) OpenPopup();
        return starts;
    }

    public virtual void OpenPopup() =>
        Resolver.Need<IPopupManager>().OpenPopup(_popupResource, OnPopupOpen, OnPopupClosed, _ => OnActionComplete(ActionStatus.Fail));

    protected virtual void OnPopupClosed(Popup? popup) => OnActionComplete(ActionStatus.Success);

    protected virtual void OnPopupOpen(Popup popup) { }
}
