namespace Spindrift.Lobby;

/// <summary>Shows a timer in the <see cref="UIText"/> of its object. Without such a text it is switched off.</summary>
public sealed class UITextTimerView : TimerViewLogic
{
    public UIText? label;

    protected override void Wake() => Enabled &= label;

    protected override void SetLabelText(string text) => label?.Text = text;
}
