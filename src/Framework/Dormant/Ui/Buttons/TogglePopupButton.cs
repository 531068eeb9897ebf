namespace Spindrift.Dormant;

/// <summary>Opens a popup from a pair of toggles, and resets the pair when the popup has closed.</summary>
public class TogglePopupButton : PopupButton
{
    public Toggle? togOn, togOff;

    public override void Click()
    {
        Sound();
        if (togOff.Live() is { Value: true }) OpenPopup(PopupResource, null, _ => ChangeToggle());
    }

    public void ChangeToggle() => togOn.Live()?.Value = true;
}
