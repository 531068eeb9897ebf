/*
 * Supplies what level generation needs to know of the player: a figure for damage per second and,
 * if income counts, a pair of projected economies. Both come from upgrade levels and tables,
 * reached through services that Resolver finds, and from workshop values in prefs. A failed read
 * doesn't stop a level from being made: the damage falls back to PlayerPower.OfBall, and the
 * projections become null.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Estimates the player's strength.</summary>
public sealed partial class AdaptiveLevelGenerator
{
    /// <summary>The player's damage per second at the start of a run.</summary>
    public float ResolvePlayerBaselineDps(LevelGenerationBalanceConfig? tuning)
    {
        var baseline = ComputeBaselinePlayerDps(tuning);
        // A baseline of 0 means that nothing could be read; NaN fails this test too and gets the
        // same fallback.
        return baseline > 0 ? baseline : PlayerPower.OfBall;
    }

    /// <summary>The damage per second that the workshop gives; 0 when it cannot be read.</summary>
    float ComputeBaselinePlayerDps(LevelGenerationBalanceConfig? c)
    {
        if (c is null || c.persistentDamageUpgradeKey == "" || c.damageUpgradeCurve.upgradekey == "") return 0;
        if (Resolver.Find<IGlobalVariables>() is not { } variables) return 0;
        if (Resolver.Find<IGlobalConfigsSettings>() is not { } settings) return 0;
        try
        {
            // A negative stored level is read as level 0, the first entry of the upgrade's table.
            var level = Math.Max(0, variables.GetUpgradeParameter(c.persistentDamageUpgradeKey));
            var damage = settings.GetUpgradeValues(c.damageUpgradeCurve, level)[0];
            return PlayerPower.Dps(
                damage, prefs.GetFloat(WorkshopKeys.CritChance, 0), prefs.GetInt(WorkshopKeys.CritFactor, WorkshopKeys.PlainCritFactor));
        }
        catch (Exception e)
        {
            Log.Warning("AdaptiveLevelGenerator: could not read the player's baseline DPS, "
                + $"falling back to live GameManager values. {e.Message}");
            return 0;
        }
    }

    /// <summary>
    /// Projects the economies of the player and of the reference player, anew for each level. Null when income doesn't affect levels.
    /// </summary>
    (InLevelEconomyProjection Player, InLevelEconomyProjection Reference)? TryCreateIncomeProjections(LevelGenerationBalanceConfig c)
    {
        // Null also decides the version in Generate: it picks the ramp version, and a stored level
        // with the income-corrected version then counts as stale and is made again.
        if (!c.scaleHpByWorkshopIncome || c.persistentDamageUpgradeKey == "" || c.damageUpgradeCurve.upgradekey == ""
            || c.persistentIncomeUpgradeKey == "" || c.incomeUpgradeCurve.upgradekey == "") return null;
        if (Resolver.Find<IGlobalVariables>() is not { } variables) return null;
        if (Resolver.Find<IGlobalConfigsSettings>() is not { } settings) return null;
        try
        {
            var (damageValues, damageCosts) = ReadUpgradeTable(settings, c.damageUpgradeCurve);
            var (incomeValues, incomeCosts) = ReadUpgradeTable(settings, c.incomeUpgradeCurve);
            var damageLevel = variables.GetUpgradeParameter(c.persistentDamageUpgradeKey);
            var startCash = prefs.GetInt(WorkshopKeys.StartCash, WorkshopKeys.PlainStartCash);
            var cashPerRing = prefs.GetInt(WorkshopKeys.CashPerRing, 0);
            // The two projections differ only in their income level, the player's own against the
            // configured reference. Damage level, cash and tables are the same, so any difference
            // between the results comes from income.
            return (Projection(variables.GetUpgradeParameter(c.persistentIncomeUpgradeKey)), Projection(c.referenceIncomeLevel));

            InLevelEconomyProjection Projection(int incomeLevel) => new(
                damageValues, damageCosts, incomeValues, incomeCosts,
                damageLevel, incomeLevel, startCash, cashPerRing, c.projectionHitsPerSecond);
        }
        catch (Exception e)
        {
            Log.Warning("AdaptiveLevelGenerator: could not set up the Workshop Income correction, "
                + $"generating with the plain HP ramp. {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Reads the whole table at once, keeping the first number of each entry. The index is the
    /// upgrade level, so a count of 3 covers levels 0 to 2. An exception from any entry reaches the
    /// caller's catch, which gives up both projections.
    /// </summary>
    static (float[] Values, float[] Costs) ReadUpgradeTable(IGlobalConfigsSettings settings, UpgradeDescription upgrade)
    {
        var count = settings.GetUpgradesCount(upgrade);
        var (values, costs) = (new float[count], new float[count]);
        for (var level = 0; level < count; level++)
        {
            values[level] = settings.GetUpgradeValues(upgrade, level)[0];
            costs[level] = settings.GetUpgradeCosts(upgrade, level)[0];
        }
        return (values, costs);
    }
}
