namespace Spindrift.Gameplay;

/// <summary>Works out a player's damage per second, for level generation and for the HUD.</summary>
static class PlayerPower
{
    public const float AssumedHitsPerSecond = 1.75f;

    /// <summary>The damage per second of a player without any upgrade.</summary>
    public const float BeginnerDps = AssumedHitsPerSecond;

    /// <summary>The current damage per second of the player's ball, without its abilities.</summary>
    public static float OfBall => Dps(GameManager.SDamage, GameManager.SCritChance, GameManager.SCritFactor);

    /// <summary>The damage per second of a ball.</summary>
    /// <param name="critChance">The critical chance in percent.</param>
    public static float Dps(float damage, float critChance, float critFactor) =>
        damage * (critChance / 100 * critFactor + 1) * AssumedHitsPerSecond;
}
