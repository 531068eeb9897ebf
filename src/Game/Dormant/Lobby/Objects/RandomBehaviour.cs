using System.Numerics;

namespace Spindrift.Dormant;

/// <summary>
/// Moves a decoration around at random and changes its size. If it has a single child, that one faces the direction of movement.
/// </summary>
public sealed class RandomBehaviour : Component
{
    /// <summary>Minimum duration of a movement or change of size, whatever the settings say.</summary>
    const float Shortest = 0.02f;

    public float moveSpeedMin = 0.2f, moveSpeedMax = 0.5f, moveDurationMin = 2, moveDurationMax = 5;
    public float scaleMin, scaleMax = 0.2f, scaleDurationMin = 1, scaleDurationMax = 3;

    Vector3 _velocity, _swell;
    float _moveLeft, _swellLeft, _swellTime;

    protected override void Enable()
    {
        Object.Scale = Vector3.One;
        NewMove();
        NewSwell();
    }

    protected override void Update()
    {
        Object.Position += _velocity * Time.Delta;
        if ((_moveLeft -= Time.Delta) <= 0) NewMove();
        if ((_swellLeft -= Time.Delta) <= 0) NewSwell();
        Object.Scale = Vector3.One + _swell * (1 - MathF.Abs(2 * _swellLeft / _swellTime - 1));
    }

    static float Between(float least, float most) => float.Lerp(least, most, IdleDice.Share());

    void NewMove()
    {
        _moveLeft = MathF.Max(Shortest, Between(moveDurationMin, moveDurationMax));
        var speed = Between(moveSpeedMin, moveSpeedMax);
        var way = new Vector3(Between(-1, 1), Between(-1, 1), 0);
        _velocity = way.Length() > 1e-5f ? Vector3.Normalize(way) * speed : Vector3.Zero;
        if (Object.Children is [var only]) only.Angle = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
    }

    void NewSwell()
    {
        _swellLeft = _swellTime = MathF.Max(Shortest, Between(scaleDurationMin, scaleDurationMax));
        _swell = new Vector3(Between(scaleMin, scaleMax), Between(scaleMin, scaleMax), Between(scaleMin, scaleMax));
    }
}
