/*
 * Shoots a ray whose tip moves outwards and strikes the rings as it reaches them. Fire records the
 * standing rings in _path and shows the ray; OnUpdate then moves the tip through GoOn until no
 * ring is left to meet. There is a single path, so a new shot replaces whatever remains of the
 * last one.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Shoots a ray out of the ball that strikes every standing ring.</summary>
public sealed class RayAbility : TimedAbility
{
    public static readonly AbilityRecord Record = new("Ray", Icons.RayCard, UpgradeOfferCardSlot.NONE)
    {
        Price = PerkPrice.Strong,
        Make = static () => new("Ray") { new RayAbility() },
        Sound = static () => new(1, loudness: -19, room: 0.22f)
        {
            { 0, Glass(D5, 0.9f, fade: 0.8f) with { Bend = 2, BendTime = 0.1f } },
            { 0, Glass(A5, 0.6f, fade: 0.8f) with { Bend = 2, BendTime = 0.1f } },
            { 0, new Noise(900, 6500) { Volume = 0.9f, Width = 0.5f, Attack = 0.02f, Fade = 0.7f, Length = 0.5f, Release = 0.35f } },
        },
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_MULTIPLY), s_recharge = Record.Basic("Recharge", TIME),
        s_focus = Record.Special("Focus", PERCENT);

    /// <summary>World units per second.</summary>
    const float Speed = 60;

    readonly RingPath _path = new();
    RayLook? _ray;
    Ring? _first;

    protected override float Recharge => Value(s_recharge);

    /// <summary>
    /// Counts each ring at the plain damage; the extra damage of Focus is left out.
    /// </summary>
    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage) * RingsWithin(float.MaxValue) / Interval;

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
        // Remembered so that GoOn can give this ring alone the Focus bonus: at 50 percent it takes
        // 1.5 times the damage.
        _first = ring;
        _path.Begin(Ball.Position, Outwards(), Level);
        _ray ??= Leave(new RayLook());
        // Needs the direction that Begin has just stored in the path.
        _ray.Shoot(Ball.Object, _path.Direction, Speed, DuelSideTint.Toward(Palette.Lamp, Side));
        CameraShake.Push(0.08f, 0.3f);
        Vibrate(VibrationPresetType.MediumImpact);
        Sound();
    }

    void GoOn()
    {
        // The tip moves before the rings are checked. At 60 units per second, a frame of 0.05
        // seconds covers 3 units and can cross several rings, hence the loop.
        _path.GoOn(Speed * Time.Delta);
        while (_path.Meet() is { } ring) Strike(ring, Value(s_damage) * (ring == _first ? 1 + Value(s_focus) / 100 : 1), _path.Tip);
    }
}
