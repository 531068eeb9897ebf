using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>Passes the speed of its object's line to the line's material. While time is stopped, the last speed is kept.</summary>
public sealed class VelocityTracker : Component
{
    public const string Velocity = "_Velocity", Strength = "_Strength";

    public float bendStrength = 0.5f;

    Vector3 _lastPos;
    PropertyBlock? _block;

    protected override void Start()
    {
        _lastPos = Object.WorldPosition;
        if (Object.Get<LineRenderer>() is { } line) _block = line.Block ??= new PropertyBlock();
    }

    protected override void Update()
    {
        var position = Object.WorldPosition;
        if (Time.Delta > 0) _block?.Set(Velocity, new Vector4((position - _lastPos) / Time.Delta, 0));
        _block?.Set(Strength, bendStrength);
        _lastPos = position;
    }
}
