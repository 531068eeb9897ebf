/*
 * Throws a fan of shurikens, each with its own path through the rings. Fire takes as many flights
 * from _flights as the card allows and begins their paths; OnUpdate moves them through GoOn, which
 * strikes the rings met and hides a shuriken after its last one. The one worn on the ball is only
 * for show: it follows the charge and reaches full size at half of it.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Throws shurikens out of the ball, each of which cuts through several rings.</summary>
public sealed class ShurikenAbility : TimedAbility
{
    public static readonly AbilityRecord Record = new("Shuriken", Icons.ShurikenCard, UpgradeOfferCardSlot.BALL)
    {
        Price = PerkPrice.Strong,
        Make = static () =>
        {
            var worn = new ShurikenLook();
            return new("Shuriken") { worn, new ShurikenAbility { Worn = worn } };
        },
        Sound = static () => new(0.45f, loudness: -24)
        {
            { 0, new Noise(1800, 6500) { Volume = 1.2f, Width = 0.4f, Attack = 0.03f, Fade = 0.4f, Length = 0.22f, Release = 0.15f } },
            { 0.03f, Chime(G6, 0.35f, fade: 0.35f) },
        },
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_MULTIPLY), s_rings = Record.Basic("Rings", STATIC),
        s_recharge = Record.Basic("Recharge", TIME), s_blades = Record.Special("Extra blades", STATIC);

    /// <summary>World units per second, and degrees between two shurikens thrown together.</summary>
    const float Speed = 15, Fan = 24;

    public required ShurikenLook Worn;

    /// <summary>
    /// Grows to the largest throw so far and is reused by index. A shuriken that still flies when
    /// its turn comes again is called back to the ball's position.
    /// </summary>
    readonly List<(RingPath Path, ShurikenLook Look)> _flights = [];

    protected override float Recharge => Value(s_recharge);

    /// <summary>
    /// Assumes that every blade meets its full number of rings.
    /// </summary>
    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage) * Value(s_rings) * (1 + Value(s_blades)) / Interval;

    public override void UpdateParametersValue() => Worn.Side = Side;

    public override void OnUpdate()
    {
        // The next shuriken grows on the ball.
        Worn.Size = ShurikenLook.FullSize * MathF.Min(1, Charge * 2);
        for (var i = 0; i < _flights.Count; i++) GoOn(_flights[i].Path, _flights[i].Look);
        base.OnUpdate();
    }

    public override void Clear()
    {
        foreach (var (path, look) in _flights)
        {
            // Ending the path also stops GoOn, which would otherwise keep moving the hidden
            // shuriken and strike more rings.
            path.End();
            look.Enabled = false;
        }
    }

    protected override void Fire(Ring ring)
    {
        var count = 1 + Whole(Value(s_blades));
        while (_flights.Count < count) _flights.Add((new RingPath(), Leave(new ShurikenLook { Order = 12, TurnsPerSecond = 4 })));
        for (var i = 0; i < count; i++)
        {
            // Centres the fan on the outward direction: three blades turn by -24, 0 and 24
            // degrees, two by -12 and 12, and a single one flies straight.
            var turn = Matrix4x4.CreateRotationZ((i - (count - 1) / 2f) * Fan * (MathF.PI / 180));
            var (path, look) = _flights[i];
            // The limit counts from the innermost standing ring, and rings that appear after the
            // throw are not on the path.
            path.Begin(Ball.Position, Vector3.Transform(Outwards(), turn), Level, Whole(Value(s_rings)));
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
        while (path.Meet() is { } ring) Strike(ring, Value(s_damage), path.Tip);
        // The loop above may have met the last ring, after which the early return would skip this
        // flight and leave its shuriken in view.
        if (!path.IsUnderWay) look.Enabled = false;
    }
}
