using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Sends out a wave that hits the current ring, pushes it back and holds all rings still for a moment.</summary>
public sealed class ShockwaveAbility : TimedAbility
{
    public static readonly AbilityRecord Record = new("Shockwave", Icons.ShockwaveCard, UpgradeOfferCardSlot.NONE)
    {
        Price = PerkPrice.Control,
        Make = static () => new("Shockwave") { new ShockwaveAbility() },
        // A deep breath that rolls away.
        Sound = static () => new(1.3f, loudness: -17, room: 0.25f, echo: 1)
        {
            { 0, new Tone(A2) { Bend = 0.4f, BendTime = 0.5f, Fade = 0.8f, Attack = 0.01f } },
            { 0, Bell(D3, 0.4f, fade: 0.9f) },
            { 0, new Noise(2200, 160) { Volume = 1.3f, Width = 0.8f, Attack = 0.03f, Fade = 1.1f, Length = 0.9f, Release = 0.5f } },
        },
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_MULTIPLY), s_halt = Record.Basic("Halt", TIME),
        s_recharge = Record.Basic("Recharge", TIME, HoldOf), s_push = Record.Special("Push", PERCENT);

    /// <summary>World units of the push, before the card increases it, and the seconds that it takes.</summary>
    const float Push = 0.2f, PushTime = 0.15f;

    /// <summary>Rings of this radius or more are not pushed back: a ball with a longer way to fly would hit them less often.</summary>
    const float Widest = 3.2f;

    /// <summary>
    /// The most that a wave gives back of what its ring has lost since the last one. Otherwise quick waves would hold a ring open that the
    /// ball cannot break, and the run would never end.
    /// </summary>
    const float MostReturned = 0.5f;

    readonly Stun _stun = new(Stun.Kind.Shockwave);
    WaveLook? _wave;
    Ring? _pushed;
    float _radius, _push, _pushLeft;

    protected override float Recharge => Value(s_recharge);

    protected override float Hold => HoldOf(Card!);

    protected override bool IsBusy => _stun.IsOn;

    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage) / (Interval + Hold);

    public override void OnUpdate()
    {
        _stun.Step();
        if (_pushLeft > 0)
        {
            var step = MathF.Min(_pushLeft, Time.Delta / PushTime);
            _pushLeft -= step;
            Level.GrowRing(step * _push);
        }
        base.OnUpdate();
    }

    public override void Clear()
    {
        _stun.End();
        (_pushed, _pushLeft) = (null, 0);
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
        _stun.Begin(Level, Hold);
        PushBack(ring);
        Strike(ring, Value(s_damage), Ball.Position);
    }

    static float HoldOf(OfferCard card) => Value(card, s_halt);

    void PushBack(Ring ring)
    {
        _push = ring.Scale < Widest ? Push * (1 + Value(s_push) / 100) : 0;
        if (ring == _pushed) _push = Math.Clamp(MostReturned * (_radius - ring.Scale), 0, _push);
        (_pushed, _radius, _pushLeft) = (ring, ring.Scale + _push, 1);
    }
}
