/*
 * Holds one ring frozen for a set time and then strikes it with the bursting ice. Fire freezes the
 * ring and sets _left; OnUpdate lets Keep count down before the base class has its turn, and Keep
 * chooses between thawing, bursting and redrawing the ice. _ring is set while a ring is held,
 * which IsBusy reports. Thaw is the one way to let go of it, on Clear as well.
 */
using Spindrift.Engine;
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>
/// Freezes the current ring again and again: it neither turns nor shrinks, and its bomb stands still. In the end the ice bursts.
/// </summary>
public sealed class FrostAbility : TimedAbility
{
    public static readonly AbilityRecord Record = new("Frost", Icons.FrostCard, UpgradeOfferCardSlot.TRAIL)
    {
        Price = PerkPrice.Control, CountsSeconds = true, Sound = WriteSound,
        Make = static () => new("Frost")
        {
            BallTrail.Build(Palette.AzureHi, rate: 30, life: 0.9f, size: (0.9f, 1.8f), gravity: 4), new FrostAbility(),
        },
    };

    static readonly AbilityFigure
        s_time = Record.Basic("Ice holds", TIME), s_recharge = Record.Basic("Recharge", TIME, HoldOf),
        s_burst = Record.Basic("Bursting ice", DAMAGE_MULTIPLY),
        s_brittleness = Record.Special("Brittle ice", PERCENT), s_deepFreeze = Record.Special("Deep freeze", TIME);

    Ring? _ring;
    float _left, _radius;

    protected override float Recharge => Value(s_recharge);

    /// <summary>
    /// The deep freeze comes from the ball here, which gets the card's value in
    /// UpdateParametersValue; HoldOf works it out from a card alone.
    /// </summary>
    protected override float Hold => Value(s_time) + Ball.DeepFreezeBonus;

    protected override bool IsBusy => _ring != null;

    public override void UpdateParametersValue() => Ball.UpdatePlayerFragilityBonus(Value(s_brittleness), Value(s_deepFreeze));

    public override void OnUpdate()
    {
        if (_ring is { } ring) Keep(ring);
        base.OnUpdate();
    }

    public override void Clear() => Thaw();

    protected override void Fire(Ring ring)
    {
        _ring = ring;
        _left = Hold;
        ring.FrostRing(true, Side);
        Cover(ring);
        Vibrate(VibrationPresetType.SoftImpact);
        Sound();
        if (!Ball.IsDuelBot) RunEvents.Send(GameplayEvents.BoostUsed, RunEvents.Freeze);
    }

    static float HoldOf(OfferCard card) => Value(card, s_time) + Value(card, s_deepFreeze);

    void Keep(Ring ring)
    {
        _left -= Time.Delta;
        // Counted before the checks below, so the frame in which the ice ends still adds its full
        // time.
        Count(Time.Delta);
        // A dead ring, or one whose frost gave way to another status, thaws without a burst; only
        // ice that lasts its whole time bursts.
        if (ring.HP <= 0 || ring.RingStatus != RingStatusType.FROST) Thaw();
        else if (_left <= 0) Burst(ring);
        else if (ring.Scale != _radius) Cover(ring);        // something else pushed the ring
    }

    void Cover(Ring ring)
    {
        // Keep compares the ring's scale with this copy, so the ice is drawn again only when the
        // radius has changed.
        _radius = ring.Scale;
        ParticlesController.Instance?.PlayFrostParticle(_radius, ring.GapSize, ring.Rotation, Side);
    }

    void Burst(Ring ring)
    {
        // Thawing comes first, so the strike lands on a ring that is no longer held, and a Clear
        // during it finds nothing left to undo.
        Thaw();
        var at = PointOn(ring, Ball.Position);
        ParticlesController.Instance?.PlayLightingChainParticle(at, Side);
        Strike(ring, Value(s_burst), at, counts: false);
    }

    void Thaw()
    {
        if (_ring is not { } ring) return;
        _ring = null;
        // A status that came after the frost must survive the thaw.
        if (ring.RingStatus == RingStatusType.FROST) ring.FrostRing(false);
        ParticlesController.Instance?.StopFrostParticle(Side);
    }

    /// <summary>The sound of growing crystals.</summary>
    static Score WriteSound()
    {
        var score = new Score(1.2f, loudness: -21, room: 0.28f, echo: 1.1f)
        {
            { 0, new Noise(5200, 7000) { Volume = 0.4f, Attack = 0.1f, Fade = 0.5f } },
        };
        int[] crystals = [10, 13, 12, 15, 14, 17];
        // The six chimes start 0.035 seconds apart, the last at 0.175, and drop in volume from
        // 0.55 to 0.35.
        for (var i = 0; i < crystals.Length; i++)
            score.Add(0.035f * i, Chime(Step(crystals[i]), 0.55f - 0.04f * i, fade: 0.8f) with { Side = i % 2 == 0 ? -0.5f : 0.5f });
        return score;
    }
}
