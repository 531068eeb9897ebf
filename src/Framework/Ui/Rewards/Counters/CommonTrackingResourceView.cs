using System.Globalization;

namespace Spindrift.Framework;

/// <summary>
/// A counter that animates to each new amount, even while hidden, and shows the time until the next refill or the end of an unlimited
/// period. It plays animations as triggers of the animator on its object, so a flight's destination can notify it.
/// </summary>
public abstract class CommonTrackingResourceView : BaseTrackingResourceView, IAnimatableBehaviour
{
    /// <summary>Shown instead of the number while the resource is unlimited.</summary>
    public SceneObject? infiniteSprite;

    /// <summary>Shown during a countdown, and while the resource is not full.</summary>
    public OnOffObjects? timerActiveObjects, restoreActiveObjects;

    public Action? freezeEvent, unfreezeEvent;

    readonly CountUp _count = new();
    int _countsSince;

    /// <summary>The number in the label; null if there is none.</summary>
    long? _written;

    /// <summary>The amount shown while an increase from just before a freeze is held back.</summary>
    long? _heldBack;

    Action? _animationCallback;

    public bool IsAnimationRunned => false;

    protected abstract bool ShowTimeLabel { get; }

    protected override bool IsTimerActive => ShowTimeLabel && resourceObserver.TimerValue > 0;

    public void StartAnimation(string animationName)
    {
        if (!string.IsNullOrEmpty(animationName)) Object.Get<Animator>()?.SetTrigger(animationName);
    }

    public void StopAnimation(string animationName)
    {
        Object.Get<Animator>()?.Rebind();
        (var callback, _animationCallback) = (_animationCallback, null);
        Events.Tell(callback);
    }

    /// <summary>Sets the callback for the next stop of any animation, replacing the previous one.</summary>
    public void AddAnimationCallback(Action callback, string animationName) => _animationCallback = callback;

    /// <summary>Continues counting. Returns whether there is more to count.</summary>
    internal bool CountOn(float seconds)
    {
        // Not in the frame in which counting started, since a freeze may still cancel it.
        if (_countsSince != Time.Frame && _count.Step(seconds)) Show();
        return _count.IsCounting;
    }

    protected abstract void SetResourceLabel(string text);

    protected virtual void SetResourceLabelVisibility(bool visible) { }

    protected override void SetIsTimerActive(bool isTimerActive) => timerActiveObjects?.SetStatus(isTimerActive);

    protected override void OnResourceValueChanged(long oldValue)
    {
        var (isFull, isInfinite) = (resourceObserver.IsResourceFull, resourceObserver.IsInfinited);
        restoreActiveObjects?.SetStatus(!isFull);
        if (isFull && ShowTimeLabel) SetTimerLabel(Loc.Get("max"));
        SetResourceLabelVisibility(!isInfinite);
        infiniteSprite.Live()?.ActiveSelf = isInfinite;
        if (isInfinite) ShowNoNumber();
        else Count(_heldBack ?? oldValue, resourceObserver.Value);
        _heldBack = null;
        SetIsTimerActive(Enabled = IsTimerActive);
        ShowTime();
    }

    protected override void OnResourceFreezeStatusChanged()
    {
        if (resourceObserver.IsFreezed && _countsSince == Time.Frame && _count.Target > _count.Shown)
        {
            _count.Set(_count.Shown);
            _heldBack = _count.Shown;
        }
        Events.Tell(resourceObserver.IsFreezed ? freezeEvent : unfreezeEvent);
    }

    void Count(long from, long to)
    {
        _count.Start(from, to);
        _countsSince = Time.Frame;
        Show();
        if (_count.IsCounting) CountingViews.Add(this);
    }

    void Show()
    {
        if (_written != _count.Shown) SetResourceLabel(_count.Shown.ToString(CultureInfo.InvariantCulture));
        _written = _count.Shown;
    }

    void ShowNoNumber()
    {
        _count.Set(0);
        _written = null;
        SetResourceLabel("");
    }
}
