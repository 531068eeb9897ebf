namespace Spindrift.Framework;

/// <summary>A counter with a separate text for the countdown.</summary>
public sealed class UITrackingResourceView : CommonTrackingResourceView
{
    public IText? timeLabel, resourceText;

    protected override bool ShowTimeLabel => true;

    /// <summary>
    /// Builds the usual counter of a currency, positioned by its top left corner. It is also the destination for flying icons of that
    /// currency.
    /// </summary>
    public static SceneObject Pill(string code, float x, float y)
    {
        var counter = new Counter(CurrencyIcons.Of(code));
        return RewardTargets.Mark(counter.At(x, y).With(new UITrackingResourceView { resourceName = code, resourceText = counter }), code);
    }

    protected override void SetResourceLabel(string text) => resourceText?.Text = text;

    protected override void SetTimerLabel(string value) => timeLabel?.Text = value;
}
