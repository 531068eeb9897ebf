using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Freezes the current ring again and again: it neither turns nor shrinks, and its bomb stands still. In the end the ice bursts.
/// </summary>
public sealed class FrostAbility : TimedAbility
{
    Ring? _ring;
    float _left, _radius;

    protected override float Recharge => Basic(1);

    protected override bool IsBusy => _ring != null;

    public override void UpdateParametersValue() => Ball.UpdatePlayerFragilityBonus(Special(0), Special(1));

    public override void OnUpdate()
    {
        if (_ring is { } ring) Hold(ring);
        base.OnUpdate();
    }

    public override void Clear() => Thaw();

    protected override void Fire(Ring ring)
    {
        _ring = ring;
        _left = Basic(0) + Ball.DeepFreezeBonus;
        ring.FrostRing(true, Side);
        Cover(ring);
        Vibrate(VibrationPresetType.SoftImpact);
        Sound();
        if (!Ball.IsDuelBot) RunEvents.Send(GameplayEvents.BoostUsed, RunEvents.Freeze);
    }

    void Hold(Ring ring)
    {
        _left -= Time.Delta;
        Count(Time.Delta);
        if (ring.HP <= 0 || ring.RingStatus != RingStatusType.FROST) Thaw();
        else if (_left <= 0) Burst(ring);
        else if (ring.Scale != _radius) Cover(ring);        // something else pushed it
    }

    void Cover(Ring ring)
    {
        _radius = ring.Scale;
        ParticlesController.Instance?.PlayFrostParticle(_radius, ring.GapSize, ring.Rotation, Side);
    }

    void Burst(Ring ring)
    {
        Thaw();
        var at = PointOn(ring, Ball.Position);
        ParticlesController.Instance?.PlayLightingChainParticle(at, Side);
        Strike(ring, Basic(2), at, counts: false);
    }

    void Thaw()
    {
        if (_ring is not { } ring) return;
        _ring = null;
        if (ring.RingStatus == RingStatusType.FROST) ring.FrostRing(false);
        ParticlesController.Instance?.StopFrostParticle(Side);
    }
}
