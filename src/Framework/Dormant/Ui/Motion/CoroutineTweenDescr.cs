namespace Spindrift.Dormant;

/// <summary>A tween that runs as a coroutine and survives scene changes. It starts by itself in a later frame.</summary>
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

    /// <summary>Runs the tween after its delay. It must end with <see cref="Complete"/>.</summary>
    protected abstract IEnumerator TweenCoroutine();

    /// <summary>Ends the tween before the callback, so that a callback which cancels it is not called again.</summary>
    protected void Complete() => Cancel(callOnComplete: true);

    IEnumerator WaitAndStartCoroutine(float startDelay)
    {
        yield return ignoreTimeScale ? Wait.RealSeconds(startDelay) : Wait.Seconds(startDelay);
        yield return TweenCoroutine();
    }
}
