using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>The ball is a bomb: when its fuse has burnt down, the blast hits every ring nearby. Then the next fuse burns.</summary>
public sealed class BombAbility : TimedAbility
{
    /// <summary>Seconds to a second blast.</summary>
    const float Echo = 0.35f;

    public required FuseLook Fuse;

    WaveLook? _wave;
    float _echo;

    protected override float Recharge => Basic(2);

    float Radius => Basic(1);

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0) * RingsWithin(Radius) / Interval;

    public override void UpdateParametersValue() => Fuse.Side = Side;

    public override void OnUpdate()
    {
        if (_echo > 0 && (_echo -= Time.Delta) <= 0) Explode();
        base.OnUpdate();
        Fuse.Left = 1 - Charge;
    }

    public override void Clear()
    {
        _echo = 0;
        _wave?.Hide();
    }

    protected override void Fire(Ring ring)
    {
        if (Dice.Chance(Special(0) / 100)) _echo = Echo;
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
            Strike(ring, Basic(0), at);
            if (!IsPlayed) return;
        }
    }
}
