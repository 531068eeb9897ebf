using System.Globalization;
using System.Numerics;

namespace Spindrift.Framework;

public enum PanelItemLocation
{
    Left = 0,
    Right = 1,
    Top = 2,
    Bottom = 3,
}

/// <summary>
/// A counter or button at an edge of the lobby that can slide out of sight. It is registered with the <see cref="UIPanelItemsController"/>
/// while active. PanelItems.OnPanel adds it to any object.
/// </summary>
public partial class PanelItemView : Component, ITutorialObject
{
    sealed class Names
    {
        public int UniqueId = int.MaxValue;
    }

    /// <summary>The item's name; for a counter, the code of its resource. An empty one is replaced by a number.</summary>
    public string viewName = "";

    /// <summary>Hides the item; without a group, its art is deactivated instead.</summary>
    public CanvasGroup? canvasGroup;

    public SceneObject? artContainer;

    /// <summary>Whether its tweeners keep their own curves and durations.</summary>
    public bool overrideControls;

    /// <summary>The name of an item that this one replaces while it is active.</summary>
    public string overridedView = "";

    public PanelItemLocation location;

    /// <summary>Whether it slides out sideways instead of vertically.</summary>
    public bool xMove;

    /// <summary>Slides between hidden and visible position. Without it, the item appears and disappears at once.</summary>
    public PositionTweener? showTweener;

    public ScaleTweener? scaleTweener;

    public SceneObject? tutorialTransform;

    UIPanelItemsController? _controller;
    TweenPanelPositionAndScaleSettings? _settings;
    Vector3 _offset;
    bool _processingShow, _processingHide;

    /// <summary>The last request to hide or show the item, even if it could not be applied yet.</summary>
    bool _pendingHide;

    /// <summary>The item that this one has replaced.</summary>
    public PanelItemView? Override { get; set; }

    /// <summary>Whether the item is hidden. Changes at the end of a slide.</summary>
    public bool IsHide { get; set; }

    public bool IsDestroying { get; set; }

    public bool IsAnimating => _processingShow || _processingHide;

    public string Name => viewName;

    public string OverridedView => overridedView;

    public PanelItemLocation Location => location;

    public virtual SceneObject SceneNode => Object;

    public virtual Button? Button => null;

    public virtual Button? CloseButton => null;

    public virtual SceneObject? PointerTransform => tutorialTransform;

    bool IsFree => !IsDestroying && _holders.Count == 0;

    public void Show(bool animatedShow)
    {
        _pendingHide = false;
        if ((IsHide || _processingHide) && !_processingShow && IsFree) Slide(isIn: true, animatedShow);
    }

    public void Hide(bool animatedHide)
    {
        _pendingHide = true;
        if ((!IsHide || _processingShow) && !_processingHide && IsFree) Slide(isIn: false, animatedHide);
    }

    public virtual void ChangeVisibility(bool isActive)
    {
        if (canvasGroup is null) artContainer.Live()?.ActiveSelf = isActive;
        else (canvasGroup.Alpha, canvasGroup.Interactable, canvasGroup.BlocksTouches) = (isActive ? 1 : 0, isActive, isActive);
    }

    /// <summary>Moves the hidden position by a distance, measured from the original one.</summary>
    public void SetTweenSettings(float postionDeltaMove, TweenPanelPositionAndScaleSettings? tweenSettings)
    {
        _settings = tweenSettings;
        if (tweenSettings is null) return;
        scaleTweener?.From = xMove ? tweenSettings.HorizontalScaleFrom : tweenSettings.VerticalScaleFrom;
        scaleTweener?.To = xMove ? tweenSettings.HorizontalScaleTo : tweenSettings.VerticalScaleTo;
        var offset = (xMove ? Vector3.UnitX : Vector3.UnitY) * postionDeltaMove;
        showTweener?.From += offset - _offset;
        _offset = offset;
    }

    public void ResetTweenSettings(TweenPanelPositionAndScaleSettings? tweenSettings) => SetTweenSettings(0, tweenSettings);

    public void SetCustomTweenDelay(float delay)
    {
        showTweener?.Delay = delay;
        scaleTweener?.Delay = delay;
    }

    public void SetOverridedItem(PanelItemView? existing) => Override = existing;

    public PanelItemView? RemoveOverride()
    {
        (var replaced, Override) = (Override, null);
        return replaced;
    }

    protected override void Wake()
    {
        // The item was built at its visible position, which is the end of the slide.
        foreach (var tweener in (ReadOnlySpan<Tweener?>)[showTweener, scaleTweener]) tweener?.Finish();
        showTweener?.Finished += Arrive;
    }

    protected override void Enable()
    {
        _pendingHide = IsHide;
        if (viewName == "") viewName = Game.Shared<Names>().UniqueId--.ToString(CultureInfo.InvariantCulture);
        _controller = UIPanelItemsController.Current;
        _controller?.RegisterItem(this);
        OnActivate();
    }

    protected virtual void OnActivate() { }

    protected override void Disable()
    {
        _hold?.Stop();
        _controller.Live()?.UnregisterItem(this);
        if (IsAnimating) FinishSlide();         // otherwise the rest would play when the item is activated again
        OnDeactivate();
    }

    protected virtual void OnDeactivate() { }

    protected override void Destroyed() => IsDestroying = true;

    void Slide(bool isIn, bool animated)
    {
        (_processingShow, _processingHide) = (isIn, !isIn);
        if (isIn) ChangeVisibility(true);
        if (showTweener is null || _settings is not { } settings)
        {
            Arrive();
            return;
        }
        if (!overrideControls)
        {
            showTweener.Curve = isIn ? settings.CurveForward : settings.PositionCurveReverse;
            showTweener.Duration = isIn ? settings.ForwardDuration : settings.ReverseDuration;
            scaleTweener?.Curve = isIn ? settings.ForwardScaleCurve : settings.ReverseScaleCurve;
            scaleTweener?.Duration = isIn ? settings.ForwardScaleDuration : settings.ReverseScaleDuration;
        }
        foreach (var tweener in (ReadOnlySpan<Tweener?>)[scaleTweener, showTweener])
        {
            tweener?.Sample(tweener.Factor, finished: false);       // the hidden position may have moved
            tweener?.Play(backward: !isIn);
        }
        if (!animated) FinishSlide();
    }

    void FinishSlide()
    {
        scaleTweener?.Finish();
        showTweener?.Finish();
        Arrive();
    }

    void Arrive()
    {
        if (!IsAnimating) return;
        IsHide = _processingHide;
        _processingShow = _processingHide = false;
        if (IsHide) ChangeVisibility(false);
    }
}
