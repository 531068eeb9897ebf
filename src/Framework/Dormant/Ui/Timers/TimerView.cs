namespace Spindrift.Dormant;

/// <summary>Shows a timer in a label of the user interface, and in one more text if it has one. Without the label it is off.</summary>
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

/// <summary>The same for a label in the world, which is the same kind of label.</summary>
public sealed class NonUITimerView : TimerView;
