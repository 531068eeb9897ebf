namespace Spindrift.Dormant;

/// <summary>Shows a timer in a label, and optionally in a second text. Without the label it does nothing.</summary>
public class TimerView : TimerViewLogic
{
    public Label? label;
    public IText? text;

    protected override void Wake() => Enabled &= Life.Alive(label);

    protected override void SetLabelText(string text)
    {
        label?.Text = text;
        this.text?.Text = text;
    }
}

/// <summary>Shows a timer in a world-space label, which is the same kind of label.</summary>
public sealed class NonUITimerView : TimerView;
