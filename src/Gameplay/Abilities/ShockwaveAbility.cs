using System.Numerics;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>A wave that hits the current ring, pushes it back and holds all rings still for a moment.</summary>
public sealed class ShockwaveAbility : TimedAbility
{
    /// <summary>World units, before the card makes it more, and the seconds that the push takes.</summary>
    const float Push = 0.2f, PushTime = 0.15f;

    /// <summary>Rings of this radius are far enough away: a ball that flies longer would hit them less often.</summary>
    const float Widest = 3.2f;

    readonly Stun _stun = new(Stun.Kind.Shockwave);
    WaveLook? _wave;
    float _pushLeft;

    protected override float Recharge => Basic(2);

    protected override bool IsBusy => _stun.IsOn;

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0) / (Interval + Basic(1));

    public override void OnUpdate()
    {
        _stun.Step();
        if (_pushLeft > 0)
        {
            var step = MathF.Min(_pushLeft, Time.Delta / PushTime);
            _pushLeft -= step;
            Level.GrowRing(step * Push * (1 + Special(0) / 100));
        }
        base.OnUpdate();
    }

    public override void Clear()
    {
        _stun.End();
        _pushLeft = 0;
        _wave?.Hide();
    }

    protected override void Fire(Ring ring)
    {
        _wave ??= Leave(new WaveLook());
        _wave.Run(Vector3.Zero, to: 10, seconds: 0.75f, DuelSideTint.Toward(Kit.Palette.Violet, Side));
        ParticlesController.Instance?.PlayShockwave(Side);
        CameraShake.Push(0.14f, 0.25f);
        Vibrate(VibrationPresetType.HeavyImpact);
        Sound();
        if (!Ball.IsDuelBot) RunEvents.Send(GameplayEvents.BoostUsed, RunEvents.Shockwave);
        _stun.Begin(Level, Basic(1));
        _pushLeft = ring.Scale < Widest ? 1 : 0;
        Strike(ring, Basic(0), Ball.Position);
    }
}
