/*
 * Sets off a blast around the ball each time the fuse has run out, and sometimes a second one
 * shortly after. Fire starts the first blast and may set _echo, which OnUpdate counts down to the
 * second; both go through Explode. A strike can end the run and call Clear in the middle of
 * Explode, which shapes the order of steps here.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Turns the ball into a bomb: whenever its fuse has burnt down, the blast hits every ring nearby.</summary>
public sealed class BombAbility : TimedAbility
{
    public static readonly AbilityRecord Record = new("Bomb", Icons.BombCard, UpgradeOfferCardSlot.BALL)
    {
        Price = PerkPrice.Strong,
        Make = static () =>
        {
            var fuse = new FuseLook();
            return new("Bomb") { fuse, new BombAbility { Fuse = fuse } };
        },
        Sound = static () => new(1.2f, loudness: -15, room: 0.2f, echo: 0.9f)
        {
            { 0, new Tone(D3) { Bend = 0.3f, BendTime = 0.18f, Fade = 0.7f, Attack = 0.003f } },
            { 0, new Noise(700, 120) { Volume = 1.6f, Width = 1.4f, Fade = 0.6f, Attack = 0.002f } },
            { 0.02f, new Noise(3400, 900) { Volume = 0.5f, Fade = 0.3f, Attack = 0.002f, Seed = 5 } },
        },
    };

    /// <summary>
    /// Must stay below Record, since static fields are initialised in textual order. The order of
    /// the calls sets the stored indices: damage 0, radius 1, fuse 2. That fills the three basic
    /// places; a fourth would throw.
    /// </summary>
    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_MULTIPLY), s_radius = Record.Basic("Blast radius", STATIC),
        s_fuse = Record.Basic("Fuse", TIME), s_secondBlast = Record.Special("Second blast", PERCENT);

    /// <summary>Seconds between the first blast and a second one.</summary>
    const float Echo = 0.35f;

    public required FuseLook Fuse;

    WaveLook? _wave;
    float _echo;

    protected override float Recharge => Value(s_fuse);

    float Radius => Value(s_radius);

    /// <summary>
    /// With base damage 10, multiplier 3, four rings in reach and an interval of 5, this gives 24.
    /// The second blast is not counted.
    /// </summary>
    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage) * RingsWithin(Radius) / Interval;

    public override void UpdateParametersValue() => Fuse.Side = Side;

    public override void OnUpdate()
    {
        if (_echo > 0 && (_echo -= Time.Delta) <= 0) Explode();
        base.OnUpdate();
        Fuse.Left = 1 - Charge;
    }

    public override void Clear()
    {
        // Drops a pending second blast, so none goes off after the ability has been cleared.
        _echo = 0;
        _wave?.Hide();
    }

    protected override void Fire(Ring ring)
    {
        // A figure of 25 means a chance of 0.25. Set before the blast, because a blast that ends
        // the run calls Clear, which must find _echo to reset it.
        if (Dice.Chance(Value(s_secondBlast) / 100)) _echo = Echo;
        Explode();
    }

    void Explode()
    {
        var at = Ball.Position;
        _wave ??= Leave(new WaveLook());
        _wave.Run(at, to: Radius, seconds: 0.3f, DuelSideTint.Toward(Palette.Saffron, Side));
        ParticlesController.Instance?.PlayPlayerBombParticle(at, Side);
        Vibrate(VibrationPresetType.HeavyImpact);
        Sound();
        foreach (var ring in RingsNear(Radius))
        {
            Strike(ring, Value(s_damage), at);
            // The strike may have ended the run; the remaining rings are then left alone.
            if (!IsPlayed) return;
        }
    }
}
