using System.Collections;

namespace Spindrift.Framework;

/// <summary>
/// The handle of one running tween, whatever drives it. A tween that dies with its object calls nobody back,
/// so a routine that must go on in any case yields the handle itself.
/// </summary>
public abstract class CustomTweenDescr : WaitWhile
{
    Action? _callback;
    Action<object?>? _callbackWithParam;
    object? _callbackParam;
    int _remainedPauseFrames;

    public abstract bool IsPaused { get; set; }

    /// <summary>Takes the place of an earlier one without argument.</summary>
    public virtual void SetOnComplete(Action? callback) => _callback = callback;

    /// <summary>Takes the place of an earlier one with argument, and is called after the one without.</summary>
    public virtual void SetOnComplete(Action<object?>? callback, object? callbackParam) =>
        (_callbackWithParam, _callbackParam) = (callback, callbackParam);

    /// <summary>Stops where things are.</summary>
    public abstract void Cancel(bool callOnComplete);

    /// <summary>A pause that runs already is only made longer.</summary>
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
