namespace Spindrift.Gameplay;

/// <summary>Shows the damage that the ball deals per second.</summary>
public interface IDamageCounter
{
    /// <summary>Takes the damage per second of each ability that the ball carries.</summary>
    void UpdateAbiliyiesDamage(float[] abilitiesDamages);

    void UpdateCounterDPS();
}
