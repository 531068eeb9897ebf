/*
 * Fires a bolt that strikes a list of rings one by one, 0.04 seconds apart. Fire takes the rings
 * from the level, begins the stun and strikes the first ring through GoOn. OnUpdate calls GoOn
 * again until _struck, the index of the next ring, reaches the end of _rings. The stun makes
 * IsBusy true, and its length, Hold, does not depend on how many rings are struck.
 */
using System.Numerics;
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Lightning that leaps from the ball through the nearest rings, one after another, while all rings stand still.</summary>
public sealed class ChainLightningAbility : TimedAbility
{
    public static readonly AbilityRecord Record = new("Chain Lightning", Icons.LightningCard, UpgradeOfferCardSlot.NONE)
    {
        Price = PerkPrice.Strong, Make = static () => new("ChainLightning") { new ChainLightningAbility() }, Sound = WriteSound,
    };

    static readonly AbilityFigure
        s_damage = Record.Basic("Damage", DAMAGE_MULTIPLY), s_count = Record.Basic("Rings", STATIC),
        s_recharge = Record.Basic("Recharge", TIME, HoldOf), s_halt = Record.Special("Halt", TIME);

    const float ShortestHalt = 0.5f, Leap = 0.04f, Shown = 0.25f;

    /// <summary>The most degrees by which the lightning turns from ring to ring.</summary>
    const int Turn = 20;

    readonly Stun _stun = new(Stun.Kind.Lightning);
    List<Ring> _rings = [];
    LightningLook? _line;
    int _struck;
    float _angle, _nextLeap;

    protected override float Recharge => Value(s_recharge);

    protected override float Hold => HoldOf(Card!);

    protected override bool IsBusy => _stun.IsOn;

    /// <summary>
    /// A cycle lasts for Interval plus Hold, so the damage is spread over both. The figure assumes
    /// that as many rings stand as the card can strike.
    /// </summary>
    public override float CalculateDPS() => Ball.BaseDamage * Value(s_damage) * Value(s_count) / (Interval + Hold);

    public override void OnUpdate()
    {
        _stun.Step();
        if (_struck < _rings.Count) GoOn();
        base.OnUpdate();
    }

    public override void Clear()
    {
        _stun.End();
        // Marks the whole list as struck, so that OnUpdate makes no further leaps.
        _struck = _rings.Count;
        _line?.Hide();
    }

    protected override void Fire(Ring ring)
    {
        _rings = Level.GetFirstRings(Whole(Value(s_count)));
        _struck = 0;
        // With no wait left, the GoOn call at the end of this method strikes the first ring at
        // once.
        _nextLeap = 0;
        _angle = Dice.Range(0f, 360f);
        _line ??= Leave(new LightningLook());
        _line.Begin(Ball.Position, Shown, DuelSideTint.Toward(Palette.Azure, Side));
        _stun.Begin(Level, Hold);
        CameraShake.Push(0.07f, 0.15f);
        Vibrate(VibrationPresetType.RigidImpact);
        Sound();
        GoOn();
    }

    /// <summary>
    /// Takes the card as an argument because the static Recharge figure needs it without an
    /// ability. Hold uses it too, so both agree: a halt of 0.3 gives 0.8 seconds.
    /// </summary>
    static float HoldOf(OfferCard card) => ShortestHalt + Value(card, s_halt);

    void GoOn()
    {
        _nextLeap -= Time.Delta;
        // A slow frame catches up on several leaps: 0.1 seconds after zero, the wait goes from
        // -0.1 through -0.06 and -0.02 to 0.02, which makes three strikes.
        while (_nextLeap <= 0 && _struck < _rings.Count)
        {
            // The index moves on before the strike, so if a strike leads to Clear, the loop ends
            // there.
            var ring = _rings[_struck++];
            _nextLeap += Leap;
            var (sin, cos) = MathF.SinCos(_angle * (MathF.PI / 180));
            _angle += Dice.Range(-Turn, Turn);
            var at = new Vector3(cos, sin, 0) * ring.Scale;
            _line!.Add(at);
            ParticlesController.Instance?.PlayLightingChainParticle(at, Side);
            Strike(ring, Value(s_damage), at);
        }
    }

    /// <summary>Crackles that leap from side to side, each higher than the one before.</summary>
    static Score WriteSound()
    {
        var score = new Score(0.7f, loudness: -19) { { 0, new Noise(6000, 1500) { Volume = 0.8f, Fade = 0.16f, Attack = 0.001f } } };
        for (var i = 0; i < 5; i++)
        {
            var side = i % 2 == 0 ? -0.6f : 0.6f;
            score.Add(0.045f * i, Chime(Step(10 + i), 0.5f, fade: 0.18f) with { Side = side });
            score.Add(0.045f * i, new Noise(5200) { Volume = 0.6f, Fade = 0.03f, Attack = 0.001f, Side = side, Seed = (uint)i + 9 });
        }
        return score;
    }
}
