using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Hits and passed rings bring more experience. Sparks of insight circle the ball.</summary>
public sealed class LearningAbility : Ability
{
    public required InsightLook Insight;

    Ring? _ring;

    public override void UpdateParametersValue()
    {
        Ball.UpdatePlayerLearningBonus(this, Basic(0));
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
        if (Special(0) <= 0 || Ball.IsDuelBot) return;
        var ring = CurrentRing();
        if (ring == _ring) return;
        if (_ring != null) Learn(Special(0));
        _ring = ring;
    }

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
