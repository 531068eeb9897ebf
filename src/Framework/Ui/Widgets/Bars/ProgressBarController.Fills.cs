namespace Spindrift.Framework;

/// <summary>Fills, and what they pass. They go on while the game stands still, and while the bar is out of sight.</summary>
public partial class ProgressBarController
{
    /// <summary>A fill that ends this short of a point has reached it.</summary>
    const float Reach = 0.001f;

    public float animationTime = 2;

    /// <summary>On while it fills.</summary>
    public OnOffObjects? animateObjects;

    /// <summary>The picture of a slider adds light while it fills.</summary>
    public bool isAdditive;

    readonly OrderedDictionary<float, Action> _animations = [];
    float _to;

    public bool IsFilling { get; private set; }

    /// <summary>For every fill that passes the point. The first callback of a point stays.</summary>
    public void AddProgressCallback(float progress, Action callback) => _animations.TryAdd(progress, callback);

    /// <summary>Stands something on the bar, as wide as that is now.</summary>
    public void AddDecorator(float from0To1Progress, SceneObject decorator, Action? callback = null)
    {
        decorator.SetParent(Object, keepWorldPlace: decorator.Parent != null);
        decorator.Position = ZeroPosition + (HundredPosition - ZeroPosition) * from0To1Progress;
        if (callback != null) AddProgressCallback(from0To1Progress, callback);
    }

    /// <summary>A box that plays its default animation when a fill passes it.</summary>
    /// <param name="callback">When that animation has ended.</param>
    public void AddRewardBox(
        float progress, AbstractAnimatableBehaviour animatable, Action? callback = null, Action? beforeAnimatable = null,
        bool reparent = true)
    {
        if (reparent) AddDecorator(progress, animatable.Object);
        if (callback != null) animatable.AddAnimationCallback(callback, "");
        AddProgressCallback(progress, () =>
        {
            if (!Life.Alive(animatable)) return;
            beforeAnimatable?.Invoke();
            animatable.StartAnimation("");
        });
    }

    public void Animate(float from, float to) => FillProgressBar(Math.Clamp(from, 0, 1), Math.Clamp(to, 0, 1), true, _animations);

    public void AnimateInAbsoluteValues(int from, int to) => Animate(FractionOf(from), FractionOf(to));

    /// <summary>During another fill it only gives that a new end. A bar whose own object is switched off takes no fills.</summary>
    public virtual void FillProgressBar(
        float from, float to, bool playAnimation, IReadOnlyDictionary<float, Action>? progressAnimations = null)
    {
        Init();
        if ((slider.Live()?.Object ?? face.Live()?.Object) is not { ActiveSelf: true }) return;
        if (CoroutineRunner.Instance is not { } runner) return;
        var duration = playAnimation ? animationTime : 0;
        if (duration > 0 && to > from && progressAnimations != null)
            foreach (var (point, passed) in progressAnimations)
                if (from < point && point <= to + Reach)
                    runner.DelayedCall(passed, duration * Math.Min(1, (point - from) / (to - from)), ignoreTimeScale: true);
        _to = to;
        if (IsFilling) return;
        CurrentValue = from;
        runner.Run(ProgressBarAnimation(from, duration));
    }

    protected virtual IEnumerator ProgressBarAnimation(float from, float duration)
    {
        SetFilling(true);
        try
        {
            for (var (value, left) = (from, duration); left > 0 && !IsDestroyed; left -= Time.UnscaledDelta)
            {
                yield return null;
                // A share of what is left of the way, so that a new end never makes it jump.
                CurrentValue = value += (_to - value) * Math.Min(1, Time.UnscaledDelta / left);
            }
        }
        finally
        {
            CurrentValue = _to;
            SetFilling(false);
        }
    }

    void SetFilling(bool isFilling)
    {
        IsFilling = isFilling;
        animateObjects?.SetStatus(isFilling);
        if (isAdditive) slider?.Bar?.Get<Image>()?.IsLight = isFilling;
    }
}
