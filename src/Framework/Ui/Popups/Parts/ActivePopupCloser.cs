namespace Spindrift.Framework;

/// <summary>Presses the close button of the top popup, if that allows it.</summary>
public class ActivePopupCloser : Component
{
    /// <summary>If set, it closes only this popup, and only while it is on top.</summary>
    public Popup? Only;

    public void CloseActivePopup()
    {
        if (Resolver.Find<IPopupManager>()?.ActivePopup is { IsCollider: true } top && top == (Only ?? top)) top.onCloseButton();
    }
}

/// <summary>Closes the top popup when its object is tapped. Every popup has one around it.</summary>
public sealed class ActivePopupCloserPlinthUI : ActivePopupCloser, IClickHandler
{
    void IClickHandler.Click(Pointer finger) => CloseActivePopup();
}
