using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>A ray that shoots out of the ball and strikes every ring that stands.</summary>
public sealed class RayAbility : TimedAbility
{
    /// <summary>World units a second.</summary>
    const float Speed = 60;

    readonly RingPath _path = new();
    RayLook? _ray;
    Ring? _first;

    protected override float Recharge => Basic(1);

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0) * RingsWithin(float.MaxValue) / Interval;

    public override void OnUpdate()
    {
        if (_path.IsUnderWay) GoOn();
        base.OnUpdate();
    }

    public override void Clear()
    {
        _path.End();
        _ray?.Hide();
    }

    protected override void Fire(Ring ring)
    {
        _first = ring;
        _path.Begin(Ball.Position, Outwards(), Level);
        _ray ??= Leave(new RayLook());
        _ray.Shoot(Ball.Object, _path.Direction, Speed, DuelSideTint.Toward(Palette.Lamp, Side));
        CameraShake.Push(0.08f, 0.3f);
        Vibrate(VibrationPresetType.MediumImpact);
        Sound();
    }

    void GoOn()
    {
        _path.GoOn(Speed * Time.Delta);
        while (_path.Meet() is { } ring) Strike(ring, Basic(0) * (ring == _first ? 1 + Special(0) / 100 : 1), _path.Tip);
    }
}
