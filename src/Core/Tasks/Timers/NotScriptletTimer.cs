using System.Collections;
using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Counts whole seconds of the game's clock, whatever scene is shown. Moving the clock moves the end.</summary>
public class NotScriptletTimer : ITimer
{
    int _startTime, _duration;
    Routine? _ticks;

    public event Action<ITimer>? TimeOutEvent;

    public bool IsActive { get; private set; }

    public float Duration => _duration;

    /// <summary>May fall below 0 before the tick that ends the count.</summary>
    public float TimeToStop => IsActive ? _duration + _startTime - TimeUtils.GetUnixTimeStamp() : 0;

    /// <summary>At least a second; halves go to the even neighbour.</summary>
    public virtual void BeginCount(float duration)
    {
        if (IsActive) onEndCount();
        _duration = (int)MathF.Round(Math.Max(1, duration));
        _startTime = TimeUtils.GetUnixTimeStamp();
        IsActive = true;
        _ticks = CoroutineRunner.ImmortalInstance?.RunCoroutine(Tick());
    }

    public void EndCount()
    {
        if (IsActive) onEndCount();
    }

    /// <summary>Tells of a time-out also when nothing was counted.</summary>
    public void EndCountWithTimeout()
    {
        onEndCount();
        Events.Tell(TimeOutEvent, this);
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
            yield return Wait.RealSeconds((float)(next - Time.Real));
        }
        while (TimeToStop > 0);
        EndCountWithTimeout();
    }
}
