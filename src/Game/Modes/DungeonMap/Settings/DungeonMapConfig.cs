namespace Spindrift.Modes;

/// <summary>Settings of the dungeon map. Without its block in the parameters the mode is off.</summary>
public sealed class DungeonMapConfig(GameParametersCollection block)
{
    public const string BlockKey = "dungeon_map";

    public bool Enabled { get; } = block.GetBool("enabled", false);

    public int UnlockRuns { get; } = Math.Max(0, block.GetInt("unlockRuns", 22));

    /// <summary>Unlocks the mode for players from before runs were counted.</summary>
    public int UnlockLevel { get; } = block.GetInt("unlockLevel", 9);

    public DungeonMapGenerationConfig Generation { get; } = new(block["generation"]);

    public DungeonMapShopConfig Shop { get; } = new(block["shop"]);

    public DungeonMapTicketsConfig Tickets { get; } = new(block["tickets"]);

    public DungeonMapRewardsConfig Rewards { get; } = new(block["rewards"]);

    public DungeonMapTutorialConfig Tutorial { get; } = new(block["tutorial"]);

    /// <summary>After this time on one ring, it shrinks faster.</summary>
    public float StagnationSeconds { get; } = MathF.Max(0, block.GetFloat("stagnationSeconds", 8));

    public float StagnationShrinkMultiplier { get; } = MathF.Max(1, block.GetFloat("stagnationShrinkMultiplier", 2.5f));

    /// <summary>The number of rings by the id of the stage.</summary>
    public IReadOnlyDictionary<string, int> Rings { get; } = DungeonMapGraph.Regular.Nodes.ToDictionary(
        static node => node.Id, node => Math.Max(1, block["rings"].GetInt(node.Id, node.DefaultRings)));

    public static DungeonMapConfig FromParameters(GameParametersCollection? parameters) =>
        DailyConfig.Read(parameters, BlockKey, static block => new DungeonMapConfig(block));

    public int RingsOf(DungeonMapNode node) => Rings.GetValueOrDefault(node.Id, node.DefaultRings);

    internal static IReadOnlyList<float> ParseFloats(GameParametersCollection list, params float[] defaults) => list.Count == 0
        ? defaults
        : [.. Enumerable.Range(0, list.Count).Select(i => MathF.Max(0, list[i].AsFloat(defaults[Math.Min(i, defaults.Length - 1)])))];

    internal static IReadOnlyList<string> ParseStrings(GameParametersCollection list, params string[] defaults) =>
        DailyConfig.ParseList(list, static item => item.AsString(""), () => defaults);
}

/// <summary>How many entries a day are free, and how many tickets a day are given for ads.</summary>
public sealed class DungeonMapTicketsConfig(GameParametersCollection block)
{
    public int FreePerDay { get; } = Math.Max(0, block.GetInt("freePerDay", 1));

    public int AdPerDay { get; } = Math.Max(0, block.GetInt("adPerDay", 1));
}

/// <summary>Settings for the reward of a win: a chest, and copies of one card.</summary>
public sealed class DungeonMapRewardsConfig(GameParametersCollection block)
{
    /// <summary>The chest for the first win of a day.</summary>
    public string FirstWinChest { get; } = block.GetString("firstWinChest", "Epic");

    public string NextWinChest { get; } = block.GetString("nextWinChest", "Common");

    public int BaseCopies { get; } = Math.Max(0, block.GetInt("baseCopies", 3));

    public int CopiesPerRed { get; } = Math.Max(0, block.GetInt("copiesPerRed", 1));

    public int MaxRedCopies { get; } = Math.Max(0, block.GetInt("maxRedCopies", 5));

    public int RedCopies(int redCleared) => Math.Min(MaxRedCopies, Math.Max(0, redCleared) * CopiesPerRed);
}

/// <summary>Settings of the tutorial run, which is free and continues until it is won.</summary>
public sealed class DungeonMapTutorialConfig(GameParametersCollection block)
{
    public bool Enabled { get; } = block.GetBool("enabled", true);

    /// <summary>The cards that its shops offer first.</summary>
    public IReadOnlyList<string> Perks { get; } = DungeonMapConfig.ParseStrings(block["perks"], "Saw", "Burn", "Power");

    public string Chest { get; } = block.GetString("chest", "Common");
}
