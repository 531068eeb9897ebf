using System.Globalization;
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Adapts levels to the player's wins and losses.</summary>
public sealed partial class AdaptiveLevelGenerator
{
    const float DifficultyStep = 0.05f, MinDifficultyOffset = -0.5f, MaxDifficultyOffset = 2;

    /// <summary>Stores how far levels have moved along the generation scale.</summary>
    const string DifficultyOffsetPrefsKey = "adaptive_level_difficulty_offset";

    /// <summary>Stores the natural logarithm of the factor for all hit points.</summary>
    const string HpScalePrefsKey = "adaptive_level_hp_scale";

    /// <summary>Stores what each cleared level adds to the logarithm of the factor for all hit points.</summary>
    const string HpTrendPrefsKey = "adaptive_level_hp_trend";

    /// <summary>Stores the level whose attempts are counted; 0 for none.</summary>
    const string AttemptLevelPrefsKey = "adaptive_level_attempt_level";

    const string AttemptLossesPrefsKey = "adaptive_level_attempt_losses";

    /// <summary>Stores the share of its hit points that the counted level still has after losses.</summary>
    const string AttemptEasePrefsKey = "adaptive_level_attempt_ease";

    /// <summary>Records how an attempt at a generated level ended.</summary>
    public void RecordOutcome(LevelGenerationBalanceConfig? tuning, int level, int brokenRings, int totalRings, bool completed)
    {
        if (totalRings <= 0) return;
        var missing = 1 - Math.Clamp((float)brokenRings / totalRings, 0, 1);
        var change = completed ? DifficultyStep : -DifficultyStep * missing;
        prefs.SetFloat(DifficultyOffsetPrefsKey, Math.Clamp(GetDifficultyOffset() + change, MinDifficultyOffset, MaxDifficultyOffset));
        if (tuning is { targetAttemptsPerLevel: > 0 }) RecordAttemptForTarget(tuning, level, completed);
    }

    float GetDifficultyOffset() => prefs.GetFloat(DifficultyOffsetPrefsKey, 0);

    /// <summary>The factor for all hit points that keeps the number of attempts per level near its target.</summary>
    float GetAttemptsHpScale(LevelGenerationBalanceConfig c) =>
        c.targetAttemptsPerLevel <= 0 ? 1 : MathF.Exp(ClampLogHpScale(c, prefs.GetFloat(HpScalePrefsKey, 0)));

    static float ClampLogHpScale(LevelGenerationBalanceConfig c, float logScale)
    {
        var (min, max) = c.attemptsHpScaleRange;
        min = Math.Max(0.001f, min);
        return Math.Clamp(logScale, MathF.Log(min), MathF.Log(Math.Max(min, max)));
    }

    void RecordAttemptForTarget(LevelGenerationBalanceConfig c, int level, bool completed)
    {
        var isCounted = prefs.GetInt(AttemptLevelPrefsKey, 0) == level;
        var attempts = 1 + (isCounted ? prefs.GetInt(AttemptLossesPrefsKey, 0) : 0);
        var ease = isCounted ? prefs.GetFloat(AttemptEasePrefsKey, 1) : 1;
        if (completed)
        {
            AdjustHpScale(c, level, attempts);
            CountAttempts(0, 0, 1);
            return;
        }

        if (c.easeAfterLosses > 0 && attempts >= c.easeAfterLosses && ThinLevelInPlace(level, c.easeHpFactor))
        {
            ease *= c.easeHpFactor;
            Log.Info(string.Create(CultureInfo.InvariantCulture,
                $"AdaptiveLevelGenerator: level {level} lost {attempts} times - rings thinned "
                + $"x{c.easeHpFactor:0.##} (x{ease:0.###} of the original), same layout."));
        }
        CountAttempts(level, attempts, ease);
    }

    /// <summary>Makes the next levels harder when one took fewer attempts than the target, and easier when it took more.</summary>
    void AdjustHpScale(LevelGenerationBalanceConfig c, int level, int attempts)
    {
        var target = c.targetAttemptsPerLevel;
        var error = (target - Math.Min(attempts, Math.Max(1, c.attemptsCountCap))) / target;
        var trend = c.attemptsHpTrendRate <= 0 ? 0 : Math.Min(c.attemptsHpTrendRange.Max,
            Math.Max(c.attemptsHpTrendRange.Min, prefs.GetFloat(HpTrendPrefsKey, 0) + error * c.attemptsHpTrendRate));
        prefs.SetFloat(HpTrendPrefsKey, trend);

        var before = GetAttemptsHpScale(c);
        prefs.SetFloat(HpScalePrefsKey, ClampLogHpScale(c, trend + prefs.GetFloat(HpScalePrefsKey, 0) + error * c.attemptsHpScaleRate));
        Log.Info(string.Create(CultureInfo.InvariantCulture,
            $"AdaptiveLevelGenerator: level {level} cleared on attempt {attempts} (target {target:0.#}) - "
            + $"HP scale x{before:0.###} -> x{GetAttemptsHpScale(c):0.###}, trend x{MathF.Exp(trend):0.###} per level."));
    }

    void CountAttempts(int level, int losses, float ease)
    {
        prefs.SetInt(AttemptLevelPrefsKey, level);
        prefs.SetInt(AttemptLossesPrefsKey, losses);
        prefs.SetFloat(AttemptEasePrefsKey, ease);
    }

    /// <summary>Lowers the hit points of a level and changes nothing else. Returns false when there is no such level.</summary>
    bool ThinLevelInPlace(int level, float factor)
    {
        var saved = storage.TryLoad(level);
        var rings = _cache.GetValueOrDefault(level)?.rings ?? saved?.Rings;
        if (rings is not { Count: > 0 }) return false;
        foreach (var ring in rings) ring.hp *= factor;
        if (saved != null) storage.Save(level, rings, saved.GenerationDps, KnownVersion(saved));
        return true;
    }
}
