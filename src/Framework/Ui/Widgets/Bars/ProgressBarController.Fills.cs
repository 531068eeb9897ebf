namespace Spindrift.Framework;

/// <summary>Animated fills, and the callbacks at points that they pass. They run in unscaled time, even while the bar is hidden.</summary>
public partial class ProgressBarController
{
    /// <summary>The distance at which a fill counts as having reached a point.</summary>
    const float Reach = 0.001f;

    public float animationTime = 2;

    /// <summary>Shown during a fill.</summary>
    public OnOffObjects? animateObjects;

    /// <summary>Whether the slider's picture uses additive blending during a fill.</summary>
    public bool isAdditive;

    readonly OrderedDictionary<float, Action> _animations = [];
    float _to;

    public bool IsFilling { get; private set; }

    /// <summary>Adds a callback for every fill that passes a point. Only the first callback of each point is kept.</summary>
    public void AddProgressCallback(float progress, Action callback) => _animations.TryAdd(progress, callback);

    /// <summary>Places an object on the bar, using the bar's present width.</summary>
    public void AddDecorator(float from0To1Progress, SceneObject decorator, Action? callback = null)
    {
        decorator.SetParent(Object, keepWorldPlace: decorator.Parent != null);
        decorator.Position = ZeroPosition + (HundredPosition - ZeroPosition) * from0To1Progress;
        if (callback != null) AddProgressCallback(from0To1Progress, callback);
    }

    /// <summary>Adds a reward box, which plays its default animation when a fill passes it.</summary>
    /// <param name="callback">Called when the box's animation has ended.</param>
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

    /// <summary>Animates the bar. During another fill, it only changes the end value. Ignored if the bar's object is inactive.</summary>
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
                // Move by a share of the remaining distance, so that a changed end value never causes a jump.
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
