namespace Spindrift.Dormant;

/// <summary>Opens a popup when the button on its object is clicked.</summary>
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

    /// <summary>Plays the click sound, unless the object has a control, which already sounds when touched.</summary>
    protected void Sound()
    {
        if (Object.Get<Control>() is null) AudioManager.Instance?.SoundController.Play(ClickSound);
    }
}
