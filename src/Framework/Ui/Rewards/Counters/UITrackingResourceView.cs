namespace Spindrift.Framework;

/// <summary>A counter of two texts.</summary>
public sealed class UITrackingResourceView : CommonTrackingResourceView
{
    public IText? timeLabel, resourceText;

    protected override bool ShowTimeLabel => true;

    /// <summary>The usual counter of a currency, from its top left corner: it counts, waits, and is where that currency flies.</summary>
    public static SceneObject Pill(string code, float x, float y)
    {
        var counter = new Counter(CurrencyIcons.Of(code));
        return RewardTargets.Mark(counter.At(x, y).With(new UITrackingResourceView { resourceName = code, resourceText = counter }), code);
    }

    protected override void SetResourceLabel(string text) => resourceText?.Text = text;

    protected override void SetTimerLabel(string value) => timeLabel?.Text = value;
}
