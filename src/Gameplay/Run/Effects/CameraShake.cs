using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Shakes the camera for a moment.</summary>
public sealed class CameraShake : Component
{
    Vector3 _offset;
    float _reach, _seconds, _left;

    /// <summary>
    /// Shakes the main camera if it has this component. The reach is the largest distance in world units, and fades over time. A push that
    /// is weaker than the current one has no effect.
    /// </summary>
    public static void Push(float reach, float seconds) => Camera.Main?.Object.Get<CameraShake>()?.Begin(reach, seconds);

    void Begin(float reach, float seconds)
    {
        if (_left > 0 && reach < _reach * _left / _seconds) return;
        _reach = reach;
        _seconds = _left = seconds;
    }

    protected override void LateUpdate()
    {
        if (_left <= 0) return;
        _left = MathF.Max(0, _left - Time.UnscaledDelta);
        var (side, height) = (MathF.Sin(_left * 97), MathF.Sin(_left * 131 + 1));
        var offset = new Vector3(side, height, 0) * (_reach * _left / _seconds);
        Object.Position += offset - _offset;
        _offset = offset;
    }
}
