namespace Spindrift.Dormant;

/// <summary>Gives a button its sound. Buttons sound as the finger comes down, so this names that sound and adds no second.</summary>
public sealed class ButtonClickSound : Component
{
    public const string BUTTON_CLICK_SOUND = SoundNames.ButtonClick;

    public Button? button;

    public string clickSound = BUTTON_CLICK_SOUND;

    protected override void Wake() => button?.TapSound = clickSound;
}
