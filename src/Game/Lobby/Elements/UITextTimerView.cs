namespace Spindrift.Lobby;

/// <summary>Shows a timer in a <see cref="UIText"/>. Without one it is off.</summary>
public sealed class UITextTimerView : TimerViewLogic
{
    public UIText? label;

    protected override void Wake() => Enabled &= label;

    protected override void SetLabelText(string text) => label?.Text = text;
}
