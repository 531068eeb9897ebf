using System.Globalization;

namespace Spindrift.Framework;

/// <summary>The campaign: its length, which levels are made by hand, and what each focus group gets in the others.</summary>
public sealed class LevelModelsCollection : SingletonDatasheet<LevelModelsCollection>
{
    public sealed class FgCycleRule
    {
        /// <summary>The focus group; empty for the default one.</summary>
        public string? fg = "";

        /// <summary>
        /// If true, levels without content take that of the <see cref="cycleLevels"/> in turn. If false, only those levels use their own
        /// content, and all others are generated.
        /// </summary>
        public bool cycle = true;

        /// <summary>Level numbers, separated by commas.</summary>
        public string cycleLevels = "";
    }

    public int totalLevels = 300;
    public string assetBundle = "ingame_assets", pathPrefix = "Assets/Bundles/levels/";
    public LevelGenerationBalanceConfig? adaptiveGenerationConfig;

    /// <summary>The first levels, up to the last one that has its own content.</summary>
    public List<LevelModel> levels = [];

    /// <summary>The level whose content is used if no other rule applies.</summary>
    public int lastDefaultUniqueLevel;

    public List<FgCycleRule> fgRules = [];

    public LevelGenerationBalanceConfig? AdaptiveGenerationConfig => adaptiveGenerationConfig;

    /// <summary>All levels, filled by <see cref="Init"/>.</summary>
    public List<LevelModel> Levels { get; private set; } = [];

    public static bool FgEquals(string? a, string? b) => (a ?? "") == (b ?? "");

    /// <summary>Parses level numbers, ignoring invalid ones. Null if none remain.</summary>
    public static int[]? ParseLevelNumbersList(string? cycleLevels)
    {
        var numbers = new List<int>();
        foreach (var piece in (cycleLevels ?? "").Split(','))
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers.Count > 0 ? [.. numbers] : null;
    }

    public static int[]? ParseCycleLevels(FgCycleRule? rule) => rule is { cycle: true } ? ParseLevelNumbersList(rule.cycleLevels) : null;

    /// <summary>The number of the level whose content is used. The cycle is aligned so that its first level gets its own.</summary>
    public static int ResolveFallbackLevelNumber(int levelNumber, int[]? cycleLevels, int defaultLevel) => cycleLevels is [var first, ..]
        ? cycleLevels[(cycleLevels.Length + (levelNumber - first) % cycleLevels.Length) % cycleLevels.Length]
        : defaultLevel;

    public int ResolveFallbackLevelNumber(int levelNumber, string? fg) =>
        ResolveFallbackLevelNumber(levelNumber, ParseCycleLevels(GetFgRule(fg)), lastDefaultUniqueLevel);

    public FgCycleRule? GetFgRule(string? fg) =>
        fgRules.Find(rule => FgEquals(rule.fg, fg)) ?? (fg == DefaultFocusGroup ? fgRules.Find(rule => FgEquals(rule.fg, "")) : null);

    /// <summary>Link to the content of a level, or to its version for a focus group.</summary>
    public PathAndBundleNamePair AddressOf(int realLevelNumber, string? fg = null)
    {
        var name = realLevelNumber.ToString("D4", CultureInfo.InvariantCulture);
        return new PathAndBundleNamePair(name, $"{pathPrefix}{(fg is null ? "" : fg + "/")}{name}.asset", assetBundle);
    }

    /// <summary>Numbers the listed levels, and adds levels without content up to the total.</summary>
    public void Init()
    {
        for (var i = 0; i < levels.Count; i++) levels[i].levelNumber = levels[i].realLevelNumber = i + 1;
        Levels = [.. levels];
        while (Levels.Count < totalLevels) Levels.Add(new LevelModel(Levels.Count + 1));
    }

    internal static string DefaultFocusGroup => CustomBuildSettings.Instance.defaultFocusGroupId.ToString(CultureInfo.InvariantCulture);
}
