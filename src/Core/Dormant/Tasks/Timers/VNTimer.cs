/*
 * Counts down by a delayed call on the coroutine runner, which BeginCount schedules and EndCount
 * cancels. A pause cancels the call too, and resuming schedules a new one for the time that
 * TimeToStop still shows. Every timeout goes through onTimeout, which raises the event.
 */
using Spindrift.Core;
using Spindrift.Engine;
using ITimer = Spindrift.Core.ITimer;

namespace Spindrift.Dormant;

/// <summary>A timer that belongs to a scene. It shows the remaining time in real seconds but ends after that much game time.</summary>
public sealed class VNTimer : Component, ITimer
{
    float _startTime;

    public event Action<ITimer>? TimeOutEvent;

    public static float SecondsSinceAppStartup => (float)Time.Real;

    public bool IsActive { get; private set; }

    public float Duration { get; private set; }

    public float TimeToStop => IsActive ? Math.Max(0, Duration - (SecondsSinceAppStartup - _startTime)) : 0;

    public static VNTimer createTimer()
    {
        var timer = new VNTimer();
        Game.Current.Root.Add(new SceneObject("vnTimer") { timer });
        return timer;
    }

    public void SetTimerState(bool isActive) => IsActive = isActive;

    public void BeginCount(float duration)
    {
        EndCount();
        Duration = duration;
        _startTime = SecondsSinceAppStartup;
        // Must be set before Schedule, since TimeToStop is 0 while inactive and the timer would
        // end at once.
        IsActive = true;
        Schedule();
    }

    public void EndCount()
    {
        if (!IsActive) return;
        IsActive = false;
        Cancel();
    }

    public void EndCountWithTimeout()
    {
        // Drops the scheduled call so that it can't raise the event a second time.
        Cancel();
        onTimeout();
    }

    protected override void Paused(bool paused)
    {
        if (!IsActive) return;
        if (paused) Cancel();
        else Schedule();
    }

    void Schedule()
    {
        // With a duration of 0 the event is raised before BeginCount returns, so listeners must
        // subscribe first.
        if (TimeToStop is > 0 and var left) CoroutineRunner.Instance?.DelayedCall(onTimeout, left, ignoreTimeScale: false);
        else onTimeout();
    }

    void Cancel() => CoroutineRunner.Instance?.CancelDelayedCall(onTimeout);

    void onTimeout()
    {
        if (IsDestroyed) return;
        // Cleared before the event so that a listener can start the timer again.
        IsActive = false;
        Events.Tell(TimeOutEvent, this);
    }
}
