/*
 * Polls a timer in each fixed step and tells listeners when its whole seconds drop, from Init
 * until the timer runs out.
 */
namespace Spindrift.Dormant;

/// <summary>The remaining whole seconds of a timer, for use by a progress bar.</summary>
public sealed class ProgressBarTimerView : Component, IProgressBarObservable
{
    ITimer? _timer;
    int _lastValue;
    bool _inited;

    public event Action<int>? OnValueChanged;

    public int MaxValue => (int)(_timer?.Duration ?? 0);

    public int Value => (int)(_timer?.TimeToStop ?? 0);

    public void Init(ITimer t)
    {
        _timer?.TimeOutEvent -= TimedOut;
        _timer = t;
        // Starts from the new timer's value, so that changing timers is not taken for a drop.
        _lastValue = Value;
        t.TimeOutEvent += TimedOut;
        _inited = true;
    }

    protected override void FixedStep()
    {
        if (!_inited) return;
        (var before, _lastValue) = (_lastValue, Value);
        // When 9.2 seconds become 8.9, Value falls from 9 to 8 and listeners receive 9.
        if (_lastValue < before) Events.Tell(OnValueChanged, before);
    }

    protected override void Destroyed() => _timer?.TimeOutEvent -= TimedOut;

    void TimedOut(ITimer timer)
    {
        timer.TimeOutEvent -= TimedOut;
        _inited = false;
    }
}
