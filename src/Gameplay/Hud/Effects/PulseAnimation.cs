using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Makes an element swell and shrink once a second, even while the game is paused.</summary>
public class PulseAnimation : Component
{
    const float Swollen = 1.1f, HalfBeat = 0.5f;

    Tween? _beat;

    /// <summary>Starts the pulse, or stops it at the normal size.</summary>
    public void Pulse(bool on)
    {
        if (on == _beat is { IsRunning: true }) return;
        _beat?.Cancel();
        if (on) _beat = Object.ScaleTo(Swollen, HalfBeat).From(1).PingPong().Unscaled();
        else Object.Scale = new(1);
    }
}

/// <summary>A pulse that is switched by its field <see cref="pulse"/>.</summary>
public sealed class PulseAnimationExtended : PulseAnimation
{
    public bool pulse;

    protected override void Update() => Pulse(pulse);
}
