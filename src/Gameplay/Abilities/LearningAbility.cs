/*
 * Gives the ball a bonus on experience and adds a fixed amount for passed rings.
 * UpdateParametersValue hands the percentage to the ball; OnUpdate notices a passed ring by
 * comparing the current ring with the one remembered in _ring. AccumulationEffectiveValue tallies
 * a gain and shows it with sparks and a sound, for Learn as well.
 */
using Spindrift.Kit;
using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Kit.Instrument;
using static Spindrift.Kit.Note;

namespace Spindrift.Gameplay;

/// <summary>Makes hits and passed rings bring more experience. Sparks circle the ball.</summary>
public sealed class LearningAbility : Ability
{
    public static readonly AbilityRecord Record = new("Learning", Icons.LearningCard, UpgradeOfferCardSlot.NONE)
    {
        Price = PerkPrice.NotSold,
        Make = static () =>
        {
            var insight = new InsightLook();
            return new("Learning") { insight, new LearningAbility { Insight = insight } };
        },
        Sound = static () => new(0.5f, loudness: -29, room: 0.2f)
        {
            { 0, Harp(A5, 0.5f) with { Fade = 0.3f } },
            { 0.06f, Harp(C6) with { Fade = 0.4f } },
        },
    };

    static readonly AbilityFigure
        s_experience = Record.Basic("Experience", PERCENT), s_perRing = Record.Special("Per ring", STATIC);

    public required InsightLook Insight;

    Ring? _ring;

    public override void UpdateParametersValue()
    {
        Ball.UpdatePlayerLearningBonus(this, Value(s_experience));
        Insight.Side = Side;
    }

    public override void AccumulationEffectiveValue(float amount)
    {
        Count(amount);
        Insight.Flare();
        Sound();
    }

    public override void OnUpdate()
    {
        if (Value(s_perRing) <= 0 || Ball.IsDuelBot) return;
        var ring = CurrentRing();
        if (ring == _ring) return;
        // While _ring is null, a ring is only remembered. A change from one ring to another pays,
        // and so does one from a ring to none, but the step from none to the next ring does not.
        if (_ring != null) Learn(Value(s_perRing));
        _ring = ring;
    }

    /// <summary>
    /// Without a remembered ring, the next one seen does not count as a pass.
    /// </summary>
    public override void Clear() => _ring = null;

    void Learn(float experience)
    {
        Guarded.On(RunHud.Experience, experience, static (bar, experience) =>
        {
            if (bar.AcceptsExperiance()) bar.AddExperiance(experience);
        });
        AccumulationEffectiveValue(experience);
    }
}
