using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Throws shurikens out of the ball, each of which cuts through several rings.</summary>
public sealed class ShurikenAbility : TimedAbility
{
    /// <summary>World units a second, and degrees between two that fly at once.</summary>
    const float Speed = 15, Fan = 24;

    public required ShurikenLook Worn;

    readonly List<(RingPath Path, ShurikenLook Look)> _flights = [];

    protected override float Recharge => Basic(2);

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0) * Basic(1) * (1 + Special(0)) / Interval;

    public override void UpdateParametersValue() => Worn.Side = Side;

    public override void OnUpdate()
    {
        // The next one grows on the ball.
        Worn.Size = ShurikenLook.FullSize * MathF.Min(1, Charge * 2);
        for (var i = 0; i < _flights.Count; i++) GoOn(_flights[i].Path, _flights[i].Look);
        base.OnUpdate();
    }

    public override void Clear()
    {
        foreach (var (path, look) in _flights)
        {
            path.End();
            look.Enabled = false;
        }
    }

    protected override void Fire(Ring ring)
    {
        var count = 1 + Whole(Special(0));
        while (_flights.Count < count) _flights.Add((new RingPath(), Leave(new ShurikenLook { Order = 12, TurnsPerSecond = 4 })));
        for (var i = 0; i < count; i++)
        {
            var turn = Matrix4x4.CreateRotationZ((i - (count - 1) / 2f) * Fan * (MathF.PI / 180));
            var (path, look) = _flights[i];
            path.Begin(Ball.Position, Vector3.Transform(Outwards(), turn), Level, Whole(Basic(1)));
            look.Object.Scale = Ball.Object.Scale;
            look.Side = Side;
            look.Enabled = true;
        }
        Sound();
    }

    void GoOn(RingPath path, ShurikenLook look)
    {
        if (!path.IsUnderWay) return;
        path.GoOn(Speed * Time.Delta);
        look.Object.WorldPosition = path.Tip;
        while (path.Meet() is { } ring) Strike(ring, Basic(0), path.Tip);
        if (!path.IsUnderWay) look.Enabled = false;
    }
}
