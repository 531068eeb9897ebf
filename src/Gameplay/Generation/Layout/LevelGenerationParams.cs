namespace Spindrift.Gameplay;

public static partial class LevelRingsGenerator
{
    /// <summary>Which level to generate, and for whom.</summary>
    /// <param name="levelIndex">The level's place on the generation scale.</param>
    /// <param name="totalLevels">Length of that scale.</param>
    /// <param name="playerPowerDps">Damage per second; 0 or less takes the tuning's fallback.</param>
    /// <param name="economy">The player's earnings during the level; they count only against a reference, and are used up.</param>
    /// <param name="hpMultiplier">0 or less is 1.</param>
    /// <param name="singleColorRings">One colour for the open rings and one for the solid ones.</param>
    /// <param name="visualSeed">For the colours; null leaves them to the level's own seed.</param>
    public readonly record struct LevelGenerationParams(
        int levelIndex, int totalLevels, int seed, float playerPowerDps = 0,
        InLevelEconomyProjection? economy = null, InLevelEconomyProjection? referenceEconomy = null,
        float hpMultiplier = 1, bool singleColorRings = false, int? visualSeed = null);
}
