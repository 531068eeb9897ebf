namespace Spindrift.Framework;

/// <summary>
/// Controls a running tween of any kind. If the tween is destroyed with its object, no callback is called; coroutines that must continue
/// should yield this object instead.
/// </summary>
public abstract class CustomTweenDescr : WaitWhile
{
    Action? _callback;
    Action<object?>? _callbackWithParam;
    object? _callbackParam;
    int _remainedPauseFrames;

    public abstract bool IsPaused { get; set; }

    /// <summary>Sets the callback without argument, replacing the previous one.</summary>
    public virtual void SetOnComplete(Action? callback) => _callback = callback;

    /// <summary>Sets the callback with an argument, replacing the previous one. It is called after the one without.</summary>
    public virtual void SetOnComplete(Action<object?>? callback, object? callbackParam) =>
        (_callbackWithParam, _callbackParam) = (callback, callbackParam);

    /// <summary>Stops the tween, leaving objects where they are.</summary>
    public abstract void Cancel(bool callOnComplete);

    /// <summary>Pauses for some frames. A pause in progress is only extended.</summary>
    public void PauseForFewFrames(int frames)
    {
        var isPausing = _remainedPauseFrames > 0;
        _remainedPauseFrames = Math.Max(_remainedPauseFrames, frames);
        if (!isPausing) CoroutineRunner.ImmortalInstance?.Run(Pause());
    }

    protected void DoCallback()
    {
        _callback?.Invoke();
        _callbackWithParam?.Invoke(_callbackParam);
    }

    IEnumerator Pause()
    {
        IsPaused = true;
        for (; _remainedPauseFrames > 0; _remainedPauseFrames--) yield return null;
        IsPaused = false;
    }
}
