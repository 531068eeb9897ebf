namespace Spindrift.Framework;

/// <summary>The settings of one kind of tween, to be started on its own object or on another.</summary>
public abstract class CustomTweener : Component
{
    /// <summary>The progress over times 0 to 1.</summary>
    public Curve animCurve = Curve.Line(0, 1);

    public float duration, startDelay;
    public bool ignoreTimeScale;

    public abstract CustomTweenDescr TweenTarget(EngineObject? target);

    public CustomTweenDescr TweenSelf() => TweenAnother(Object);

    public CustomTweenDescr TweenSelf(Action? callback) => TweenAnother(Object, callback);

    public CustomTweenDescr TweenSelf(Action<object?>? callback, object? callbackParam) => TweenAnother(Object, callback, callbackParam);

    public CustomTweenDescr TweenAnother(EngineObject? target) => TweenTarget(target);

    public CustomTweenDescr TweenAnother(EngineObject? target, Action? callback)
    {
        var descr = TweenTarget(target);
        descr.SetOnComplete(callback);
        return descr;
    }

    public CustomTweenDescr TweenAnother(EngineObject? target, Action<object?>? callback, object? callbackParam)
    {
        var descr = TweenTarget(target);
        descr.SetOnComplete(callback, callbackParam);
        return descr;
    }

    /// <summary>Gives a tween that was just started this tweener's delay, curve and kind of time.</summary>
    protected CustomTweenDescr Describe(Tween tween) =>
        new CustomSwoopDescr(tween.After(startDelay).Ease(animCurve).Unscaled(ignoreTimeScale));

    /// <summary>For a target that cannot be moved: whoever waits is told all the same.</summary>
    protected CustomTweenDescr Nothing() => Describe(Object.Later(0, static () => { }));
}
