using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Makes its object grow and shrink while enabled, also while the game is paused.</summary>
public sealed class PulseScale : Component
{
    /// <summary>The largest size relative to the normal one, and the seconds of growing or shrinking.</summary>
    public float scale = 1.08f, duration = 0.7f;

    Vector3 _baseScale;

    protected override void Wake() => _baseScale = Object.Scale;

    protected override void Enable()
    {
        Disable();
        Object.ScaleTo(_baseScale * scale, duration).Ease(Ease.SineInOut).PingPong().Unscaled();
    }

    protected override void Disable()
    {
        Object.CancelTweens();
        Object.Scale = _baseScale;
    }
}
