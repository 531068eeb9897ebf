/*
 * Burns one ring at a time and strikes it every half second until the time runs out, the ring is
 * gone or another status replaces the burning. OnBounce lights a ring and OnUpdate keeps the fire;
 * they share _ring, which is null while nothing burns. Whatever ends the fire goes through PutOut,
 * so that the field, the ring and the particles change together. A ring that broke can then
 * explode and strike the next one.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;

namespace Spindrift.Gameplay;

/// <summary>
/// Sets the ring that the ball hits on fire, one at a time. Every further hit feeds the fire; a frozen ring does not burn.
/// </summary>
public sealed class BurnAbility : Ability
{
    public static readonly AbilityRecord Record = new("Burn", Icons.BurnCard, UpgradeOfferCardSlot.TRAIL)
    {
        Price = PerkPrice.Control,
        Make = static () => new("Burn")
        {
            BallTrail.Build(Palette.SaffronLo, rate: 70, life: 0.55f, size: (1.6f, 3.2f), gravity: -12), new BurnAbility(),
        },
        Sound = static () => new(0.9f, loudness: -23)
        {
            { 0, new Noise(420, 1500) { Volume = 1.4f, Width = 0.9f, Attack = 0.09f, Fade = 0.9f, Length = 0.6f, Release = 0.4f } },
            { 0.12f, new Noise(3000) { Volume = 0.5f, Fade = 0.03f, Seed = 4, Side = -0.4f } },
            { 0.23f, new Noise(2400) { Volume = 0.5f, Fade = 0.03f, Seed = 6, Side = 0.4f } },
            { 0.3f, new Noise(3600) { Volume = 0.4f, Fade = 0.02f, Seed = 8 } },
        },
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_PER_SEC), s_time = Record.Basic("Burns for", TIME),
        s_explosion = Record.Special("Explosion", DAMAGE_MULTIPLY);

    const float Pause = 0.5f;

    Ring? _ring;
    float _left, _pause;

    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage);

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { IsFrozen: false } ring) return;
        // Set before the check for the same ring, so another hit on the burning ring restores its
        // full time without restarting the particles or the pause between strikes.
        _left = Value(s_time);
        if (ring == _ring) return;
        PutOut();
        _ring = ring;
        _pause = Pause;
        ring.BurnRing(true, Side);
        ParticlesController.Instance?.PlayBurnParticle(ring.Scale, ring.GapSize, ring.Rotation, Side);
        Sound();
    }

    public override void OnUpdate()
    {
        if (_ring is not { } ring) return;
        if (ring.HP <= 0)
        {
            // A ring that the ball escaped from still has its status; a broken one has lost it.
            var broke = ring.RingStatus == RingStatusType.BASE;
            // The status has to be read before this call, because PutOut switches off the burning
            // of a ring that still has it.
            PutOut();
            if (broke && Value(s_explosion) > 0) Explode(ring);
            return;
        }
        _left -= Time.Delta;
        if (_left <= 0 || ring.RingStatus != RingStatusType.BURN)
        {
            PutOut();
            return;
        }
        ParticlesController.Instance?.UpdateBurnRotation(ring.Scale, ring.GapSize, ring.Rotation, Side);
        _pause -= Time.Delta;
        if (_pause > 0) return;
        // Adding instead of assigning carries the overshoot on: from -0.01 the next pause is 0.49,
        // so strikes of half the damage per second keep up the full rate.
        _pause += Pause;
        Strike(ring, Value(s_damage) * Pause, Ball.Position);
    }

    public override void Clear() => PutOut();

    void PutOut()
    {
        if (_ring is not { } ring) return;
        _ring = null;
        // A status that has replaced the burning must stay untouched.
        if (ring.RingStatus == RingStatusType.BURN) ring.BurnRing(false);
        ParticlesController.Instance?.StopBurnParticle(Side);
    }

    void Explode(Ring broken)
    {
        var at = PointOn(broken, Ball.Position);
        ParticlesController.Instance?.PlayExplosionParticle(at, Side);
        CameraShake.Push(0.1f, 0.2f);
        Vibrate(VibrationPresetType.MediumImpact);
        // The broken ring only gives the place of the blast; the damage goes to the ring that is
        // current now, if there is one.
        if (CurrentRing() is { } next) Strike(next, Value(s_explosion), at);
    }
}
