namespace Spindrift.Gameplay;

/// <summary>Shows the damage that the ball deals in a second.</summary>
public interface IDamageCounter
{
    /// <summary>Damage a second of each ability that the ball carries.</summary>
    void UpdateAbiliyiesDamage(float[] abilitiesDamages);

    void UpdateCounterDPS();
}
