namespace Spindrift.Framework;

/// <summary>A counter that shows a countdown only if it has a label for it, and hides its number while unlimited.</summary>
public sealed class TrackingResourceView : CommonTrackingResourceView
{
    public Label? resourceValueLabel, timeLabel;
    public IText? resourceValueText, timeText;

    bool _showTimeLabel;

    protected override bool ShowTimeLabel => _showTimeLabel;

    protected override void AdditionalInitialize() => _showTimeLabel = timeLabel is { Object.ActiveSelf: true } || timeText != null;

    protected override void SetResourceLabel(string text) => Write(resourceValueLabel, resourceValueText, text);

    protected override void SetTimerLabel(string value) => Write(timeLabel, timeText, value);

    protected override void SetResourceLabelVisibility(bool visible) => resourceValueLabel?.Object.ActiveSelf = visible;

    static void Write(IText? one, IText? other, string text)
    {
        one?.Text = text;
        other?.Text = text;
    }
}
