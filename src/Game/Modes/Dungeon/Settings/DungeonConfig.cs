/*
 * Turns the dungeon's parameter block into typed settings, with a default for each missing value.
 * Values are read once, when the object is built, and several are limited there so that users need
 * not check them: there are at least two stages, one ring per stage and one difficulty.
 * `FromParameters` is the way in from the game's parameters, and `BuildGenerationParams` combines
 * the shared values with one difficulty for the level generator.
 */
namespace Spindrift.Modes;

/// <summary>Settings of the staged dungeon. Without its block in the parameters the mode is off.</summary>
public sealed class DungeonConfig(GameParametersCollection block, bool enabled = false)
{
    public const string BlockKey = "dungeon";

    /// <summary>The difficulties. Their index is the number used everywhere.</summary>
    public static IReadOnlyList<DungeonDifficultyConfig> DefaultDifficulties { get; } =
    [
        new("easy", Progress: 0.15f, HpMultiplier: 0.7f, ShrinkMultiplier: 0.6f, ModeChest.Common),
        new("normal", Progress: 0.35f, HpMultiplier: 1, ShrinkMultiplier: 0.75f, ModeChest.Rare),
        new("hard", Progress: 0.55f, HpMultiplier: 1.4f, ShrinkMultiplier: 0.9f, ModeChest.Epic),
    ];

    /// <summary>
    /// Stays false for a block that lacks the "enabled" key, so the mode has to be switched on
    /// explicitly.
    /// </summary>
    public bool Enabled => enabled;

    public int UnlockRuns { get; } = Math.Max(0, block.GetInt("unlockRuns", 22));

    /// <summary>Unlocks the mode for players from before runs were counted.</summary>
    public int UnlockLevel { get; } = block.GetInt("unlockLevel", 9);

    /// <summary>The number of stages, including the guardian's.</summary>
    public int StageCount { get; } = Math.Max(2, block.GetInt("stageCount", 5));

    public int RingsPerStage { get; } = Math.Max(1, block.GetInt("ringsPerStage", 12));

    /// <summary>
    /// Zero is allowed here, unlike for `RingsPerStage`, and a negative value is raised to it.
    /// </summary>
    public int BossPreludeRings { get; } = Math.Max(0, block.GetInt("bossPreludeRings", 3));

    public float ProgressPerStage { get; } = block.GetFloat("progressPerStage", 0.05f);

    public float SecondsPerRing { get; } = block.GetFloat("secondsPerRing", 3);

    /// <summary>
    /// Negative entries become 0. The fallback comes from the generator's own defaults, so both
    /// places agree without a second copy of the numbers.
    /// </summary>
    public IReadOnlyList<float> StageHpMultipliers { get; } = DailyConfig.ParseList(block["stageHpMultipliers"],
        static item => MathF.Max(0, item.AsFloat(0)), static () => DungeonGenerationParams.Default.stageHpMultipliers);

    public float RingHpGrowth { get; } = block.GetFloat("ringHpGrowth", DungeonGenerationParams.Default.ringHpGrowth);

    public float DangerousHpMultiplier { get; } = block.GetFloat("dangerousHpMultiplier", 1.3f);

    public DungeonGuardianConfig Guardian { get; } = new(block["guardian"], DungeonGenerationParams.Default);

    public IReadOnlyList<DungeonDifficultyConfig> Difficulties { get; } = ParseDifficulties(block["difficulties"]);

    /// <summary>Keys for each dangerous route in a won run.</summary>
    public int RiskKeys { get; } = block.GetInt("riskKeys", 5);

    public int WeeklyPoints { get; } = block.GetInt("weeklyPoints", 1);

    /// <summary>
    /// This and the two daily entry counts turn a negative value into 0, which means none.
    /// </summary>
    public int FreeRerollsPerPick { get; } = Math.Max(0, block.GetInt("freeRerollsPerPick", 1));

    public int FreeEntriesPerDay { get; } = Math.Max(0, block.GetInt("freeEntriesPerDay", 1));

    public int AdEntriesPerDay { get; } = Math.Max(0, block.GetInt("adEntriesPerDay", 1));

    /// <summary>Prices of a day's further entries in order; the last applies to all that follow.</summary>
    public IReadOnlyList<int> GemPrices { get; } =
        DailyConfig.ParseList(block["gemPrices"], static item => Math.Max(0, item.AsInt(0)), static () => [10, 20, 30]);

    public static DungeonConfig FromParameters(GameParametersCollection? parameters) =>
        DailyConfig.Read(parameters, BlockKey, static block => new DungeonConfig(block, block.GetBool("enabled", false)));

    /// <summary>A difficulty's settings. An index out of range gives the nearest one.</summary>
    public DungeonDifficultyConfig GetDifficulty(int difficulty) => Difficulties[Math.Clamp(difficulty, 0, Difficulties.Count - 1)];

    /// <summary>
    /// Only progress, shrink and health multipliers depend on the difficulty; the rest is the same
    /// for all. With the default list, a difficulty of 5 is clamped to "hard" and gives progress
    /// 0.55, shrink 0.9 and health 1.4. `baseDps` is passed through unchanged, and the stage
    /// multipliers are copied into a new collection.
    /// </summary>
    public DungeonGenerationParams BuildGenerationParams(int difficulty, float baseDps)
    {
        var chosen = GetDifficulty(difficulty);
        return new DungeonGenerationParams
        {
            baseDps = baseDps, ringsPerStage = RingsPerStage, bossPreludeRings = BossPreludeRings, progress = chosen.Progress,
            progressPerStage = ProgressPerStage, shrinkMultiplier = chosen.ShrinkMultiplier, secondsPerRing = SecondsPerRing,
            stageHpMultipliers = [.. StageHpMultipliers], ringHpGrowth = RingHpGrowth, hpMultiplier = chosen.HpMultiplier,
            dangerousHpMultiplier = DangerousHpMultiplier, guardianHpMultiplier = Guardian.HpMultiplier,
            guardianDecreaseSpeed = Guardian.DecreaseSpeed, guardianRageSeconds = Guardian.RageSeconds,
            shieldRings = Guardian.ShieldRings, shieldHpMultiplier = Guardian.ShieldHpMultiplier,
        };
    }

    /// <summary>
    /// Never returns an empty list, which `GetDifficulty` needs, since clamping to a last index of
    /// -1 would throw. The block's list sets the count: two entries give two difficulties. Each
    /// entry is applied to the default at the same position, and from the fourth on to the last
    /// default, "hard".
    /// </summary>
    static IReadOnlyList<DungeonDifficultyConfig> ParseDifficulties(GameParametersCollection list) => list.Count == 0
        ? DefaultDifficulties
        : [.. Enumerable.Range(0, list.Count).Select(i => DefaultDifficulties[Math.Min(i, DefaultDifficulties.Count - 1)].With(list[i]))];
}
