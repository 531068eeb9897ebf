namespace Spindrift.Dormant;

/// <summary>Makes the button on its object open a popup.</summary>
public class PopupButton : ButtonControl
{
    public const string ClickSound = SoundNames.ButtonClick;

    public virtual string PopupResource { get; set; } = "";

    public override void Click()
    {
        Sound();
        OpenPopup(PopupResource, null, null);
    }

    public void OpenPopupExternal(Action<Popup>? onPopupOpened, Action<Popup?>? onPopupClosed) =>
        OpenPopup(PopupResource, onPopupOpened, onPopupClosed);

    protected virtual void OpenPopup(string popupResource, Action<Popup>? onOpen, Action<Popup?>? onClose) =>
        Resolver.Need<IPopupManager>().OpenPopup(popupResource, onOpen, onClose);

    /// <summary>A control has sounded already, when the finger came down.</summary>
    protected void Sound()
    {
        if (Object.Get<Control>() is null) AudioManager.Instance?.SoundController.Play(ClickSound);
    }
}
