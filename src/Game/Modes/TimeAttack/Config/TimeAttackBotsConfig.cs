/*
 * Reads the settings of the simulated players once, at construction, with a default for each
 * number that the block lacks. The outer class reads the two counts, then hands the blocks
 * "regular" and "champions" to the same group class, so the groups differ only in values. Times
 * come in seconds and are kept as whole milliseconds.
 */
namespace Spindrift.Modes;

/// <summary>How the bots of the Time Attack tables play. A few different ones are champions each day.</summary>
public sealed class TimeAttackBotsConfig
{
    public TimeAttackBotsConfig(GameParametersCollection block)
    {
        Count = Math.Max(0, block.GetInt("count", 199));
        // Needs Count, which is read first and is the upper bound: with a count of 3, the default
        // of 5 champions becomes 3. Clamp would throw for a negative bound, which the line above
        // excludes.
        ChampionsCount = Math.Clamp(block.GetInt("championsCount", 5), 0, Count);
        Regular = new(block["regular"], median: 123, spread: 0.12f, boost: 0.5f, extend: 0.8f, attempts: [45, 35, 12, 8], skip: 0.15f);
        Champions = new(block["champions"], median: 185, spread: 0.08f, boost: 0.7f, extend: 0.9f, attempts: [0, 40, 35, 25], skip: 0.1f);
    }

    public int Count { get; }
    public int ChampionsCount { get; }
    public TimeAttackBotGroupConfig Regular { get; }
    public TimeAttackBotGroupConfig Champions { get; }
}

public sealed class TimeAttackBotGroupConfig(GameParametersCollection block, float median, float spread, float boost, float extend,
    float[] attempts, float skip)
{
    public int MedianMs { get; } = Ms(block.GetFloat("median", median));

    /// <summary>Variation of the results, as a share of the median.</summary>
    public float Spread { get; } = Math.Max(0, block.GetFloat("spread", spread));

    public float BoostChance { get; } = block.GetFloat("boostChance", boost);
    public int BoostMinMs { get; } = Ms(block.GetFloat("boostMin", 6));
    public int BoostMaxMs { get; } = Ms(block.GetFloat("boostMax", 18));
    public float ExtendChance { get; } = block.GetFloat("extendChance", extend);
    public int ExtendMinMs { get; } = Ms(block.GetFloat("extendMin", 52));
    public int ExtendMaxMs { get; } = Ms(block.GetFloat("extendMax", 65));

    /// <summary>Weights for one, two, three and more runs a day.</summary>
    public IReadOnlyList<float> AttemptWeights { get; } = DailyConfig.ParseFloats(block["attemptWeights"], attempts);
    public float SkipDayChance { get; } = block.GetFloat("skipDayChance", skip);

    /// <summary>
    /// Shares the timer's conversion, so negative or non-finite seconds give 0 here too.
    /// </summary>
    public static int Ms(float seconds) => TimeAttackTimerConfig.Ms(seconds);
}
