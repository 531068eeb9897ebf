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
/// A counter or a button at an edge of the lobby, which slides out of sight and back. It is known to the
/// <see cref="UIPanelItemsController"/> while it is on. <see cref="PanelItems.OnPanel"/> makes one of any object.
/// </summary>
public partial class PanelItemView : Component, ITutorialObject
{
    sealed class Names
    {
        public int UniqueId = int.MaxValue;
    }

    /// <summary>A counter bears the code of its resource. One without a name gets a number.</summary>
    public string viewName = "";

    /// <summary>What hides it; without a group, switching the art off does.</summary>
    public CanvasGroup? canvasGroup;

    public SceneObject? artContainer;

    /// <summary>Its tweeners keep their own curves and times.</summary>
    public bool overrideControls;

    /// <summary>The name of an item that gives way to this one for as long as it is on.</summary>
    public string overridedView = "";

    public PanelItemLocation location;

    /// <summary>It hides sideways; else up or down.</summary>
    public bool xMove;

    /// <summary>From where it hides to where it stands. Without one it comes and goes at once.</summary>
    public PositionTweener? showTweener;

    public ScaleTweener? scaleTweener;

    public SceneObject? tutorialTransform;

    UIPanelItemsController? _controller;
    TweenPanelPositionAndScaleSettings? _settings;
    Vector3 _offset;
    bool _processingShow, _processingHide;

    /// <summary>The last that was asked of it, whether or not that could be done at the time.</summary>
    bool _pendingHide;

    /// <summary>The item that has given way to this one.</summary>
    public PanelItemView? Override { get; set; }

    /// <summary>Changes when a slide ends.</summary>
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

    /// <summary>Moves its hiding place so far from the one that it was built with.</summary>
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
        // It was built where it stands, which is the end of its way.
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
        if (IsAnimating) FinishSlide();         // else the rest of it would play when the item is next switched on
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
            tweener?.Sample(tweener.Factor, finished: false);       // its hiding place may have moved, and it shows while it waits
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
