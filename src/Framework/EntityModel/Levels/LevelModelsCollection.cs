using System.Globalization;

namespace Spindrift.Framework;

/// <summary>The campaign: how long it is, which of its levels were made by hand, and what each focus group gets in the others.</summary>
public sealed class LevelModelsCollection : SingletonDatasheet<LevelModelsCollection>
{
    public sealed class FgCycleRule
    {
        /// <summary>Empty for the default group.</summary>
        public string? fg = "";

        /// <summary>
        /// On: levels without content take that of the <see cref="cycleLevels"/>, in turn. Off: only those levels use their own, and
        /// all others are made to measure.
        /// </summary>
        public bool cycle = true;

        /// <summary>Numbers with commas between them.</summary>
        public string cycleLevels = "";
    }

    public int totalLevels = 300;
    public string assetBundle = "ingame_assets", pathPrefix = "Assets/Bundles/levels/";
    public LevelGenerationBalanceConfig? adaptiveGenerationConfig;

    /// <summary>The first levels, up to the last one that has content.</summary>
    public List<LevelModel> levels = [];

    /// <summary>Whose content a level takes when nothing else says.</summary>
    public int lastDefaultUniqueLevel;

    public List<FgCycleRule> fgRules = [];

    public LevelGenerationBalanceConfig? AdaptiveGenerationConfig => adaptiveGenerationConfig;

    /// <summary>All of them, after <see cref="Init"/>.</summary>
    public List<LevelModel> Levels { get; private set; } = [];

    public static bool FgEquals(string? a, string? b) => (a ?? "") == (b ?? "");

    /// <summary>What is no number is passed over. Null when nothing is left.</summary>
    public static int[]? ParseLevelNumbersList(string? cycleLevels)
    {
        var numbers = new List<int>();
        foreach (var piece in (cycleLevels ?? "").Split(','))
            if (int.TryParse(piece, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers.Count > 0 ? [.. numbers] : null;
    }

    public static int[]? ParseCycleLevels(FgCycleRule? rule) => rule is { cycle: true } ? ParseLevelNumbersList(rule.cycleLevels) : null;

    /// <summary>The cycle is laid over the campaign so that its first level falls on itself.</summary>
    public static int ResolveFallbackLevelNumber(int levelNumber, int[]? cycleLevels, int defaultLevel) => cycleLevels is [var first, ..]
        ? cycleLevels[(cycleLevels.Length + (levelNumber - first) % cycleLevels.Length) % cycleLevels.Length]
        : defaultLevel;

    public int ResolveFallbackLevelNumber(int levelNumber, string? fg) =>
        ResolveFallbackLevelNumber(levelNumber, ParseCycleLevels(GetFgRule(fg)), lastDefaultUniqueLevel);

    public FgCycleRule? GetFgRule(string? fg) =>
        fgRules.Find(rule => FgEquals(rule.fg, fg)) ?? (fg == DefaultFocusGroup ? fgRules.Find(rule => FgEquals(rule.fg, "")) : null);

    /// <summary>Where the content of a level lies: its own, or that for a focus group.</summary>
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
