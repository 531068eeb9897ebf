using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>Counts real time, except while the player is away from the game.</summary>
public sealed class PauseOnPauseTimer : Component, ITimer
{
    readonly NotScriptletTimer _timer = new();
    float _startTime, _leftAt, _totalPausedTime;
    bool _isAway;

    public PauseOnPauseTimer() => _timer.TimeOutEvent += OnTimeOutInternal;

    public event Action<ITimer>? TimeOutEvent;

    public static float SecondsSinceAppStartup => (float)Time.Real;

    public bool IsActive { get; private set; }

    public float Duration { get; private set; }

    public float TimeToStop => IsActive ? Math.Max(0, _totalPausedTime + Duration - (SecondsSinceAppStartup - _startTime)) : 0;

    /// <summary>Makes a timer on an object of its own, which outlives scenes.</summary>
    public static PauseOnPauseTimer CreateTimer()
    {
        var timer = new PauseOnPauseTimer();
        var home = new SceneObject("vnTimer") { timer };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        return timer;
    }

    public void BeginCount(float duration)
    {
        EndCount();
        Duration = duration;
        _totalPausedTime = 0;
        _startTime = _leftAt = SecondsSinceAppStartup;
        IsActive = true;
        _timer.BeginCount(duration);
    }

    public void EndCount()
    {
        IsActive = false;
        _timer.EndCount();
    }

    public void EndCountWithTimeout()
    {
        if (IsActive) _timer.EndCountWithTimeout();
    }

    protected override void Paused(bool paused) => HandleAppPausing(paused);

    protected override void Focused(bool focused) => HandleAppPausing(!focused);

    protected override void Destroyed() => EndCount();

    /// <summary>
    /// Stops or continues the count. Leaving the game is often reported twice, as a pause and as a lost focus; only the first counts.
    /// </summary>
    void HandleAppPausing(bool paused)
    {
        if (_isAway == paused) return;
        _isAway = paused;
        if (!IsActive) return;
        if (paused)
        {
            _leftAt = SecondsSinceAppStartup;
            _timer.EndCount();
        }
        else
        {
            _totalPausedTime += SecondsSinceAppStartup - _leftAt;
            _timer.BeginCount(TimeToStop);
        }
    }

    void OnTimeOutInternal(ITimer timer)
    {
        IsActive = false;
        Events.Tell(TimeOutEvent, this);
    }
}
