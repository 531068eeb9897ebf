namespace Spindrift.Dormant;

/// <summary>Names a button's sound. Buttons already sound when touched, so this plays no second one.</summary>
public sealed class ButtonClickSound : Component
{
    public const string BUTTON_CLICK_SOUND = SoundNames.ButtonClick;

    public Button? button;

    public string clickSound = BUTTON_CLICK_SOUND;

    protected override void Wake() => button?.TapSound = clickSound;
}
