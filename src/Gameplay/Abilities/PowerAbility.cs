using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>The ball hits harder. Rays of light around it flare up with every hit.</summary>
public sealed class PowerAbility : Ability
{
    public required CoronaLook Corona;

    public override void UpdateParametersValue()
    {
        Ball.UpdatePlayerPowerBonus(Basic(0), Special(0), Special(1));
        Corona.Strength = 1 + Basic(0) / 100;
        Corona.Side = Side;
    }

    public override void OnBounce(SceneObject other)
    {
        if (Touched(other) is null) return;
        Count(Ball.BaseDamage * Basic(0) / (100 + Basic(0)));
        Corona.Flare();
        Sound();
    }
}
