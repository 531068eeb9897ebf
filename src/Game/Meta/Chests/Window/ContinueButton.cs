namespace Spindrift.Meta;

/// <summary>Collects the prizes and leaves the chest window.</summary>
public sealed class ContinueButton() : ChestWindowButton(new PushButton { IsDisplay = true, TextSize = 72, Breathes = true })
{
    public void PressButton() => PickChestWindow.Instance?.Continue();

    protected override void Wake()
    {
        base.Wake();
        m_button.Clicked = PressButton;
        m_button.Object.Key("run_end_next");
    }
}
