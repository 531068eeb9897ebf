using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// Makes campaign levels that suit the player: their hit points follow the workshop, their place on the generation scale follows wins and
/// losses, and repeated losses thin a level. A level stays the same between attempts and launches.
/// </summary>
public sealed partial class AdaptiveLevelGenerator(GeneratedLevelStorage storage, IPrefs prefs)
{
    const int VirtualLevelHorizon = 1000;
    const float OffsetToProgressScale = 0.25f;

    /// <summary>A stored level that was made for more than this many times the player's damage is replaced.</summary>
    const float MaxStaleGenerationDpsRatio = 2;

    /// <summary>Versions of stored levels: without and with the correction for workshop income.</summary>
    const int RampGeneratorVersion = 1, IncomeCorrectedGeneratorVersion = 3;

    readonly Dictionary<int, LevelRingsModel> _cache = [];

    /// <summary>The rings of a campaign level, stored or newly made.</summary>
    public LevelRingsModel Generate(LevelGenerationBalanceConfig tuning, int level)
    {
        if (_cache.TryGetValue(level, out var known)) return known;
        var dps = ResolvePlayerBaselineDps(tuning);
        var economies = TryCreateIncomeProjections(tuning);
        var version = economies is null ? RampGeneratorVersion : IncomeCorrectedGeneratorVersion;

        if (storage.TryLoad(level) is { } saved)
        {
            if (!IsStaleForCurrentPower(saved, dps, version)) return _cache[level] = new LevelRingsModel { rings = saved.Rings };
            Log.Warning(string.Create(CultureInfo.InvariantCulture,
                $"AdaptiveLevelGenerator: saved level {level} was sized for {saved.GenerationDps} DPS "
                + $"(generator v{saved.GeneratorVersion}) against the current {dps} (v{version}) - re-rolling it."));
            storage.Delete(level);
        }

        // The level number is the seed, so that a level that is made again keeps its layout.
        var made = LevelRingsGenerator.GenerateModel(tuning, new(
            VirtualIndex(level), VirtualLevelHorizon, level, dps, economies?.Player, economies?.Reference, GetAttemptsHpScale(tuning),
            visualSeed: VisualSeed(tuning, level)));
        _cache[level] = made;
        storage.Save(level, made.rings, dps, version);
        return made;
    }

    /// <summary>The rings of a campaign level for display. Their hit points are not valid, and the level is not stored.</summary>
    public LevelRingsModel Preview(LevelGenerationBalanceConfig tuning, int level) => _cache.GetValueOrDefault(level)
        ?? LevelRingsGenerator.GenerateModel(tuning, new(
            VirtualIndex(level), VirtualLevelHorizon, level, tuning.fallbackPlayerPowerDps, visualSeed: VisualSeed(tuning, level)));

    /// <summary>Makes a level for a single use. It does not depend on earlier results and is not stored.</summary>
    /// <param name="virtualIndex">The level's place on the generation scale of 1000.</param>
    public LevelRingsModel GenerateAdHoc(LevelGenerationBalanceConfig tuning, int virtualIndex, int seed) =>
        LevelRingsGenerator.GenerateModel(tuning, new(
            Math.Max(1, virtualIndex), VirtualLevelHorizon, seed, ResolvePlayerBaselineDps(tuning), singleColorRings: true));

    /// <summary>Deletes a level, so that it is made again.</summary>
    public void ClearCache(int level)
    {
        _cache.Remove(level);
        storage.Delete(level);
    }

    /// <summary>The level's place on the generation scale, shifted by the player's results.</summary>
    int VirtualIndex(int level)
    {
        var progress = Math.Clamp((double)level / VirtualLevelHorizon, 0, 1);
        progress = Math.Clamp(progress + OffsetToProgressScale * GetDifficultyOffset(), 0, 1);
        return Math.Max(1, (int)Math.Round(progress * VirtualLevelHorizon));
    }

    static int? VisualSeed(LevelGenerationBalanceConfig tuning, int level) =>
        level >= 1 && level <= tuning.firstVisualSeeds.Length ? tuning.firstVisualSeeds[level - 1] : null;

    static bool IsStaleForCurrentPower(GeneratedLevelStorage.SavedLevel saved, float dps, int version) =>
        saved.GenerationDps <= 0 || KnownVersion(saved) != version || (dps > 0 && saved.GenerationDps > MaxStaleGenerationDpsRatio * dps);

    /// <summary>The version of a stored level. The first files held none.</summary>
    static int KnownVersion(GeneratedLevelStorage.SavedLevel saved) =>
        saved.GeneratorVersion < 2 ? RampGeneratorVersion : saved.GeneratorVersion;
}
