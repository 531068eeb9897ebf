using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Sets the ring that the ball hits on fire, one at a time. Every further hit feeds the fire; a frozen ring does not burn.
/// </summary>
public sealed class BurnAbility : Ability
{
    const float Pause = 0.5f;

    Ring? _ring;
    float _left, _pause;

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0);

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is not { IsFrozen: false } ring) return;
        _left = Basic(1);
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
            // One that was escaped still has the status.
            var broke = ring.RingStatus == RingStatusType.BASE;
            PutOut();
            if (broke && Special(0) > 0) Explode(ring);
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
        _pause += Pause;
        Strike(ring, Basic(0) * Pause, Ball.Position);
    }

    public override void Clear() => PutOut();

    void PutOut()
    {
        if (_ring is not { } ring) return;
        _ring = null;
        if (ring.RingStatus == RingStatusType.BURN) ring.BurnRing(false);
        ParticlesController.Instance?.StopBurnParticle(Side);
    }

    void Explode(Ring broken)
    {
        var at = PointOn(broken, Ball.Position);
        ParticlesController.Instance?.PlayExplosionParticle(at, Side);
        CameraShake.Push(0.1f, 0.2f);
        Vibrate(VibrationPresetType.MediumImpact);
        if (CurrentRing() is { } next) Strike(next, Special(0), at);
    }
}
