namespace Spindrift.Dormant;

/// <summary>A tween that is a routine on the runner that outlives scenes. It sets off by itself, in a later frame.</summary>
public abstract class CoroutineTweenDescr : CustomTweenDescr
{
    protected readonly float duration;
    protected readonly Curve animCurve;
    protected readonly bool ignoreTimeScale;

    readonly Routine? _tweenCoroutine;

    protected CoroutineTweenDescr(float startDelay, float duration, Curve animCurve, bool ignoreTimeScale)
    {
        (this.duration, this.animCurve, this.ignoreTimeScale) = (duration, animCurve, ignoreTimeScale);
        _tweenCoroutine = CoroutineRunner.ImmortalInstance?.Run(WaitAndStartCoroutine(startDelay));
    }

    public override bool KeepsWaiting => _tweenCoroutine is { IsDone: false };

    public override bool IsPaused { get; set; }

    public override void Cancel(bool callOnComplete)
    {
        if (!KeepsWaiting) return;
        _tweenCoroutine!.Stop();
        if (callOnComplete) DoCallback();
    }

    /// <summary>The tween after its delay; it ends with <see cref="Complete"/>.</summary>
    protected abstract IEnumerator TweenCoroutine();

    /// <summary>Over before anybody hears of it, so a callback that cancels is not called again.</summary>
    protected void Complete() => Cancel(callOnComplete: true);

    IEnumerator WaitAndStartCoroutine(float startDelay)
    {
        yield return ignoreTimeScale ? Wait.RealSeconds(startDelay) : Wait.Seconds(startDelay);
        yield return TweenCoroutine();
    }
}
