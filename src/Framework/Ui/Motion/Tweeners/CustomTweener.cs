namespace Spindrift.Framework;

/// <summary>Settings for one kind of tween, which can be started on its own object or another one.</summary>
public abstract class CustomTweener : Component
{
    /// <summary>Progress over time, both from 0 to 1.</summary>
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

    /// <summary>Applies this tweener's delay, curve and time scale to a new tween.</summary>
    protected CustomTweenDescr Describe(Tween tween) =>
        new CustomSwoopDescr(tween.After(startDelay).Ease(animCurve).Unscaled(ignoreTimeScale));

    /// <summary>A tween without effect, for targets that cannot be moved. Its callbacks are still called.</summary>
    protected CustomTweenDescr Nothing() => Describe(Object.Later(0, static () => { }));
}
