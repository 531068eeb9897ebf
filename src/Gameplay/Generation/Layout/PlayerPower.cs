namespace Spindrift.Gameplay;

/// <summary>What a player's hits are worth, for level generation and for the HUD.</summary>
static class PlayerPower
{
    public const float AssumedHitsPerSecond = 1.75f;

    /// <summary>Damage per second of a player without any upgrade.</summary>
    public const float BeginnerDps = AssumedHitsPerSecond;

    /// <summary>Damage per second of the player's ball as it is now, without its abilities.</summary>
    public static float OfBall => Dps(GameManager.SDamage, GameManager.SCritChance, GameManager.SCritFactor);

    /// <summary>Damage per second of a ball.</summary>
    /// <param name="critChance">In percent.</param>
    public static float Dps(float damage, float critChance, float critFactor) =>
        damage * (critChance / 100 * critFactor + 1) * AssumedHitsPerSecond;
}
