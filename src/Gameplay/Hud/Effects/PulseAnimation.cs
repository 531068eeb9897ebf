using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Lets an element swell and sink once a second, also while the game stands still.</summary>
public class PulseAnimation : Component
{
    const float Swollen = 1.1f, HalfBeat = 0.5f;

    Tween? _beat;

    /// <summary>Starts it, or stops it at the plain size.</summary>
    public void Pulse(bool on)
    {
        if (on == _beat is { IsRunning: true }) return;
        _beat?.Cancel();
        if (on) _beat = Object.ScaleTo(Swollen, HalfBeat).From(1).PingPong().Unscaled();
        else Object.Scale = new(1);
    }
}

/// <summary>Is switched by its <see cref="pulse"/>.</summary>
public sealed class PulseAnimationExtended : PulseAnimation
{
    public bool pulse;

    protected override void Update() => Pulse(pulse);
}
