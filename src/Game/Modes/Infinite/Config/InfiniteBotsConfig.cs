namespace Spindrift.Modes;

/// <summary>How the bots of the Infinite tables play. All amounts are rings.</summary>
public sealed class InfiniteBotsConfig(GameParametersCollection block)
{
    public int Count { get; } = block.GetInt("count", 199);

    /// <summary>Weights for one, two, three and more runs a day.</summary>
    public IReadOnlyList<float> AttemptWeights { get; } = DailyConfig.ParseFloats(block["attemptWeights"], [45, 35, 12, 8]);
    public float SkipDayChance { get; } = block.GetFloat("skipDayChance", 0.15f);
    public float DepthMean { get; } = block.GetFloat("depthMean", 50);

    /// <summary>Variation of the depth, as a share of the mean.</summary>
    public float DepthSpread { get; } = block.GetFloat("depthSpread", 0.14f);

    public float BoostChance { get; } = block.GetFloat("boostChance", 0.5f);
    public int BoostMin { get; } = block.GetInt("boostMin", 5);
    public int BoostMax { get; } = block.GetInt("boostMax", 15);
    public float ReviveChance { get; } = block.GetFloat("reviveChance", 0.3f);
    public int ReviveMin { get; } = block.GetInt("reviveMin", 3);
    public int ReviveMax { get; } = block.GetInt("reviveMax", 10);
}
