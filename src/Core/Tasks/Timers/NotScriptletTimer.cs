using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Counts whole seconds of the game's clock, through changes of scene. Moving the clock moves the end.</summary>
public class NotScriptletTimer : ITimer
{
    Routine? _ticks;

    public event Action<ITimer>? TimeOutEvent;

    /// <summary>
    /// Whether the count ends at once if the clock is set back to before its start, for a listener that then counts anew. Otherwise it
    /// takes longer by as much.
    /// </summary>
    public bool EndsWhenSetBack { get; init; }

    public bool IsActive { get; private set; }

    public float Duration => duration;

    /// <summary>
    /// Start of the count in Unix seconds of the game's clock. With <see cref="duration"/> it is
    /// all that is needed to continue after a restart.
    /// </summary>
    protected int startTime { get; set; }

    /// <summary>Length of the count in whole seconds.</summary>
    protected int duration { get; set; }

    /// <summary>Seconds left. May be negative until the next tick ends the count.</summary>
    public float TimeToStop => IsActive ? (long)duration + startTime - TimeUtils.GetUnixTimeStamp() : 0;

    /// <summary>Starts a count of at least a second, rounded to whole seconds.</summary>
    public virtual void BeginCount(float duration)
    {
        if (IsActive) onEndCount();
        this.duration = (int)MathF.Round(Math.Max(1, duration));
        startTime = TimeUtils.GetUnixTimeStamp();
        StartTicks();
    }

    public void EndCount()
    {
        if (IsActive) onEndCount();
    }

    /// <summary>Ends the count and raises the time-out, even when nothing was counted.</summary>
    public void EndCountWithTimeout()
    {
        onEndCount();
        Events.Tell(TimeOutEvent, this);
    }

    /// <summary>
    /// Continues the count from <see cref="startTime"/>, if there is a duration. An overdue count ends with the first tick.
    /// </summary>
    protected void StartTicks()
    {
        if (duration <= 0) return;
        IsActive = true;
        _ticks?.Stop();
        _ticks = CoroutineRunner.ImmortalInstance?.RunCoroutine(Tick());
    }

    protected virtual void onEndCount()
    {
        IsActive = false;
        _ticks?.Stop();
        _ticks = null;
    }

    IEnumerator Tick()
    {
        var next = Time.Real;
        do
        {
            next = Math.Max(next, Time.Real - 1) + 1;       // whole seconds after the beginning, whatever the frames take
            do yield return null;       // not by a wait: a count may run for a week, and each would be garbage
            while (Time.Real < next);
        }
        while (TimeToStop > 0 && !(EndsWhenSetBack && TimeToStop > duration));
        EndCountWithTimeout();
    }
}
