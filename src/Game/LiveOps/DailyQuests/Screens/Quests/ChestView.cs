/*
 * Draws one chest at its threshold's place on the bar and lets the player open it or look inside.
 * The bar calls Bind when thresholds or points change, and Bind ends in UpdateNotification, which
 * sets the size, glow and pulse. A tap goes either to the reward popup or to Reveal, which shows a
 * bubble that Update hides again after a delay. ShowsContent tells whether the bubble is meant to
 * be open, even while it is still fading.
 */
using System.Numerics;

namespace Spindrift.LiveOps;

/// <summary>A chest on the bar of points. It can be opened once reached; before that a tap briefly shows its contents.</summary>
public sealed class ChestView : Component
{
    const float ShowDuration = 0.2f, HideDuration = 0.15f, AutoHideSeconds = 2, PopScale = 0.85f, PulseScale = 1.06f, PulseDuration = 0.9f;
    /// <summary>
    /// Side lengths of the picture before the chest can be claimed and while it can.
    /// </summary>
    const float Waiting = 118, Claimable = 150;

    /// <summary>
    /// Ordered from plain to fine, since LookOf counts back from the end. With five chests at
    /// different fractions, the last gets index 2, the one before it 1, and the first three 0.
    /// </summary>
    static readonly (string Closed, string Open)[] s_looks =
        [(Icons.ChestCommon, Icons.OpenCommon), (Icons.ChestRare, Icons.OpenRare), (Icons.ChestEpic, Icons.OpenEpic)];

    readonly DailyQuestsManager _manager = Resolver.Need<DailyQuestsManager>();
    readonly Icon _picture = new();
    readonly RewardView _reward = new();
    readonly BubbleFace _bubble = new();
    readonly CanvasGroup _content = new();
    readonly SceneObject _glow = new GlowFace { Color = Palette.SaffronLo.Fade(0.55f), Blur = 70 }.In(Box.Of(150, 150)),
        _notch = new StripFace(Palette.Abyss0.Fade(0.5f)).In(Box.Of(6, 40)), _mark = new Badge().OnCorner(0, 4);
    DailyThresholdData _threshold = null!;
    bool _isPulsing;
    float _previewLeft;

    public bool ShowsContent { get; private set; }

    /// <param name="points">The points shown by the bar.</param>
    public void Bind(DailyThresholdData threshold, int points)
    {
        (_threshold, _picture.Name) = (threshold, LookOf(_manager.Config, threshold).Closed);
        // Places the chest along the track. For a fraction of 0.25 the chest stands a quarter of
        // the way along, and the bubble's tail is at 0.12 + 0.76 * 0.25 = 0.31 of its width; the
        // tail stays between 0.12 and 0.88.
        var share = Math.Clamp(threshold.Fraction, 0, 1);
        Object.Box!.AnchorMin = Object.Box.AnchorMax = new Vector2(share, 0.5f);
        // The bubble is shifted towards the middle, so that it stays on the screen.
        _bubble.Object.Box!.Pivot = new Vector2(_bubble.Tail = 0.12f + 0.76f * share, 0);
        UpdateNotification(points);
    }

    public void UpdateNotification(int points)
    {
        // Uses the points shown by the bar, so the chest lights up only when the flying points
        // have arrived. A claimed chest gives way to a notch, except at the very end of the bar.
        var (isClaimed, isClaimable) = (_manager.IsThresholdClaimed(_threshold.Id), _manager.IsThresholdClaimable(_threshold.Id, points));
        (_picture.Object.ActiveSelf, _notch.ActiveSelf) = (!isClaimed, isClaimed && _threshold.Fraction < 1);
        _glow.ActiveSelf = _mark.ActiveSelf = isClaimable;
        _picture.Object.Box!.SizeDelta = new Vector2(isClaimable ? Claimable : Waiting);
        // Acts only on a change, so that the calls made for each arriving point don't restart the
        // pulse.
        if (isClaimable != _isPulsing) _picture.Object.Pulse(_isPulsing = isClaimable, PulseScale, PulseDuration);
    }

    public void OnTap()
    {
        // Asks without the bar's points, so the manager's own count decides, even while points are
        // still flying.
        if (_manager.IsThresholdClaimable(_threshold.Id)) DailyQuestsPopupFactory.Current?.ShowChestReward(_threshold.Id);
        else Reveal();
    }

    public void Reveal()
    {
        // Another call while the contents are shown does not extend the time.
        if (ShowsContent) return;
        (ShowsContent, _previewLeft, _bubble.Object.ActiveSelf) = (true, AutoHideSeconds, true);
        _reward.Value = _manager.GetProductByName(_threshold.ProductName);
        // Stops a hide still in progress, whose last step would deactivate the bubble just shown.
        _bubble.Object.CancelTweens();
        _bubble.Object.ScaleTo(1, ShowDuration).From(PopScale).Ease(Ease.SineOut).Unscaled();
        _content.FadeTo(1, ShowDuration).From(0).Ease(Ease.SineOut).Unscaled();
    }

    public void HideContent()
    {
        if (!ShowsContent) return;
        // Cleared before the fade ends, so Update doesn't hide twice and a tap can reveal the
        // contents again.
        ShowsContent = false;
        _bubble.Object.CancelTweens();
        _bubble.Object.ScaleTo(PopScale, HideDuration).Ease(Ease.SineIn).Unscaled();
        _content.FadeTo(0, HideDuration).Ease(Ease.SineIn).Unscaled().Then(() => _bubble.Object.ActiveSelf = false);
    }

    /// <summary>The pictures of a chest. Chests further along the bar are finer.</summary>
    internal static (string Closed, string Open) LookOf(DailyQuestsConfig config, DailyThresholdData threshold) =>
        s_looks[Math.Max(0, s_looks.Length - 1 - config.Thresholds.Count(other => other.Fraction > threshold.Fraction))];

    internal SceneObject Build()
    {
        var above = Box.On(0.5f, 0.5f, 0, 96, y: 84);
        above.FitsWidth = true;
        var bubble = _bubble.In(above, _reward.Line(Box.Fit(), 56, Palette.Ink))
            .With(new Row { Padding = new Insets(26, 0, 30, 0) }).With(_content).With(new Button(HideContent));
        bubble.ActiveSelf = false;
        var chest = _picture.In(Box.Of(Waiting, Waiting), _mark).Named("Chest").With(new Button(OnTap));
        // The root has no size of its own; its parts are laid out around the point that Bind
        // anchors to the track.
        return this.In(Box.Of(0, 0), _notch, _glow, chest, bubble);
    }

    protected override void Update()
    {
        // The time runs only while the contents are shown, and in unscaled seconds like the
        // tweens.
        if (ShowsContent && (_previewLeft -= Time.UnscaledDelta) <= 0) HideContent();
    }

    protected override void Disable()
    {
        // The tweens won't finish now, so their end state is set at once. Clearing _isPulsing lets
        // the next UpdateNotification start the pulse again.
        _bubble.Object.CancelTweens();
        _picture.Object.CancelTweens();
        _bubble.Object.ActiveSelf = ShowsContent = _isPulsing = false;
    }
}
