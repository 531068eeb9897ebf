namespace Spindrift.Gameplay;

public static partial class LevelRingsGenerator
{
    /// <summary>The parameters of a level to generate, and of its player.</summary>
    /// <param name="levelIndex">The level's place on the generation scale.</param>
    /// <param name="totalLevels">The length of the generation scale.</param>
    /// <param name="playerPowerDps">The player's damage per second; 0 or less takes the tuning's fallback.</param>
    /// <param name="economy">The player's projected earnings during the level. Used only together with a reference, and used up.</param>
    /// <param name="hpMultiplier">Multiplies all hit points; 0 or less counts as 1.</param>
    /// <param name="singleColorRings">Whether the level has one colour for open rings and one for solid ones.</param>
    /// <param name="visualSeed">The seed of the colours; null derives them from the level's own seed.</param>
    public readonly record struct LevelGenerationParams(
        int levelIndex, int totalLevels, int seed, float playerPowerDps = 0,
        InLevelEconomyProjection? economy = null, InLevelEconomyProjection? referenceEconomy = null,
        float hpMultiplier = 1, bool singleColorRings = false, int? visualSeed = null);
}
