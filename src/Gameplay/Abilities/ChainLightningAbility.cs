using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;

namespace Spindrift.Gameplay;

/// <summary>Lightning that leaps from the ball through the nearest rings, one after another, while all rings stand still.</summary>
public sealed class ChainLightningAbility : TimedAbility
{
    const float Halt = 0.5f, Leap = 0.04f, Shown = 0.25f;

    /// <summary>Degrees by which the way may turn from ring to ring.</summary>
    const int Turn = 20;

    readonly Stun _stun = new(Stun.Kind.Lightning);
    List<Ring> _rings = [];
    LightningLook? _line;
    int _struck;
    float _angle, _nextLeap;

    protected override float Recharge => Basic(2);

    protected override bool IsBusy => _stun.IsOn;

    public override float CalculateDPS() => Ball.BaseDamage * Basic(0) * Basic(1) / (Interval + Halt + Special(0));

    public override void OnUpdate()
    {
        _stun.Step();
        if (_struck < _rings.Count) GoOn();
        base.OnUpdate();
    }

    public override void Clear()
    {
        _stun.End();
        _struck = _rings.Count;
        _line?.Hide();
    }

    protected override void Fire(Ring ring)
    {
        _rings = Level.GetFirstRings(Whole(Basic(1)));
        _struck = 0;
        _nextLeap = 0;
        _angle = Dice.Range(0f, 360f);
        _line ??= Leave(new LightningLook());
        _line.Begin(Ball.Position, Shown, DuelSideTint.Toward(Palette.Azure, Side));
        _stun.Begin(Level, Halt + Special(0));
        CameraShake.Push(0.07f, 0.15f);
        Vibrate(VibrationPresetType.RigidImpact);
        Sound();
        GoOn();
    }

    void GoOn()
    {
        _nextLeap -= Time.Delta;
        while (_nextLeap <= 0 && _struck < _rings.Count)
        {
            var ring = _rings[_struck++];
            _nextLeap += Leap;
            var (sin, cos) = MathF.SinCos(_angle * (MathF.PI / 180));
            _angle += Dice.Range(-Turn, Turn);
            var at = new Vector3(cos, sin, 0) * ring.Scale;
            _line!.Add(at);
            ParticlesController.Instance?.PlayLightingChainParticle(at, Side);
            Strike(ring, Basic(0), at);
        }
    }
}
