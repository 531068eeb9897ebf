using System.Numerics;

namespace Spindrift.Meta;

/// <summary>Lets its object swell and sink for as long as it is on, also while the game stands still.</summary>
public sealed class PulseScale : Component
{
    /// <summary>Times its own size, and the seconds of one way.</summary>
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
