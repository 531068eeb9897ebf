/*
 * Draws the claim count as a bar and hands out the rewards of its marks. The points must be set
 * before Build, which places them along the bar. On a claim the popup calls SetValue, then
 * TryReward, and Fill once the day's animation is over.
 */
namespace Spindrift.LiveOps;

/// <summary>The progress bar of claims, with its marks.</summary>
public sealed class BonusesProgressBarController : Component
{
    public const int Steps = 30;

    const float Left = 120, Length = BonusCalendarPopup.Inner - Left - 70, BarY = 176, BarHeight = 44;

    public BonusProgressPoint[] points = [];

    readonly BarFace slider = new() { ShowsFull = true };
    int _value, _maxValue = Steps;

    public bool ProgressBarEnded => _value >= _maxValue;

    /// <summary>
    /// Capped at 1, and cast to avoid integer division: 15 of 30 gives 0.5.
    /// </summary>
    float Share => Math.Min(1, (float)_value / _maxValue);

    public void Init(int value, int maxValue)
    {
        (_value, _maxValue) = (value, maxValue);
        slider.Value = Share;
        foreach (var point in points) point.UpdatePoint(value);
    }

    /// <summary>Sets the value without moving the bar; <see cref="Fill"/> does that.</summary>
    public void SetValue(int value) => _value = value;

    /// <summary>
    /// Uses the bar's own value, so it still fills to the end after the popup has reset the stored
    /// count.
    /// </summary>
    public void Fill() => Object.Count(slider.Value, Share, 0.4f, share => slider.Value = share).Unscaled();

    public void SetRewards(IReadOnlyList<ProductModel?> products)
    {
        // Pairs by position and stops at the shorter list.
        foreach (var (point, product) in points.Zip(products)) point.SetReward(product);
    }

    /// <summary>
    /// Needs an exact match: a count of 7 grants the first mark's reward, 8 grants nothing.
    /// </summary>
    public void TryReward(int val) => Array.Find(points, point => point.progressValue == val)?.ReceiveReward();

    internal SceneObject Build() => this.In(Box.Of(BonusCalendarPopup.Inner, 250),
    [
        new Icon("calendar").At(6, 50, 100, 100),
        Fonts.Number(60, Palette.White).Lifted().Says().At(0, BarY - 14, 112, 72).Shows(() => _value),
        slider.At(Left, BarY, Length, BarHeight),
        .. points.Select(static point => point.Build(Left + Length * point.progressValue / Steps, BarY + BarHeight / 2)),
    ]);
}
