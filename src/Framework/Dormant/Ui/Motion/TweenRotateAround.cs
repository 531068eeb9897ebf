using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Turns its object on the spot about an axis of the world, in degrees from how it stood at first.</summary>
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
