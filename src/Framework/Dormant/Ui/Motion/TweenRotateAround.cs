using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Rotates its object in place about a world axis, in degrees from its initial rotation.</summary>
public sealed class TweenRotateAround : Tweener
{
    public Vector3 axis;
    public float from, to;

    Quaternion? _origRotation;

    protected override void Start() => _origRotation ??= Object.WorldRotation;

    protected override void Show(float factor, bool finished)
    {
        _origRotation ??= Object.WorldRotation;
        if (axis == Vector3.Zero) return;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), float.DegreesToRadians(float.Lerp(from, to, factor)));
        Object.WorldRotation = turn * _origRotation.Value;
    }
}
