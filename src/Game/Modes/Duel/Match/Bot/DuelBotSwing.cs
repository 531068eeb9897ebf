using Spindrift.Level;

namespace Spindrift.Modes;

/// <summary>Keeps duels close: after wins the rival starts some workshop levels above the player, after losses below.</summary>
public static class DuelBotSwing
{
    public const string OffsetPrefsKey = "duel_bot_swing_offset";

    public static bool Enabled => DuelTuning.Block.GetBool("botSwing", false);

    public static int Step => DuelTuning.Block.GetInt("botSwingStep", 3);

    /// <summary>The rival's levels above the player's, damage and income combined.</summary>
    public static int Offset => Resolver.Find<IPrefs>()?.GetInt(OffsetPrefsKey, 0) ?? 0;

    public static void RecordResult(bool playerWon)
    {
        if (Enabled) Resolver.Find<IPrefs>()?.SetInt(OffsetPrefsKey, Offset + (playerWon ? Step : -Step));
    }

    /// <summary>Sets the rival's levels and damage, and for a bot the matching rating.</summary>
    public static bool TryApply(ref DuelOpponent opponent)
    {
        var config = LevelTuning.Current.generation;
        if (!Enabled || Resolver.Find<IGlobalVariables>() is not { } variables || Resolver.Find<IGlobalConfigsSettings>() is not { } tables
            || config is not
            {
                damageUpgradeCurve: { upgradekey.Length: > 0 } damageCurve, persistentDamageUpgradeKey: { Length: > 0 } damageKey,
                incomeUpgradeCurve: { upgradekey.Length: > 0 } incomeCurve, persistentIncomeUpgradeKey: { Length: > 0 } incomeKey,
            })
            return false;

        var damageMax = Math.Max(0, tables.GetUpgradesCount(damageCurve) - 1);
        var incomeMax = Math.Max(0, tables.GetUpgradesCount(incomeCurve) - 1);
        var damage = Math.Clamp(variables.GetUpgradeParameter(damageKey), 0, damageMax);
        var income = Math.Clamp(variables.GetUpgradeParameter(incomeKey), 0, incomeMax);
        (opponent.BotDamageLevel, opponent.BotIncomeLevel) = Split(Offset, damage, damageMax, income, incomeMax);
        opponent.HasBotLevels = true;

        var own = tables.GetUpgradeValues(damageCurve, damage)[0];
        var strength = own > 0 ? tables.GetUpgradeValues(damageCurve, opponent.BotDamageLevel)[0] / own : 1;
        opponent.BotFixedDamagePerHit = DamagePerHit(strength);
        if (!opponent.IsRealPlayer) opponent.Rating = DuelRating.ForBot(strength);
        return true;
    }

    /// <summary>Divides the offset equally. What exceeds the limit of one upgrade goes to the other.</summary>
    public static (int Damage, int Income) Split(int offset, int damage, int damageMax, int income, int incomeMax)
    {
        var share = offset / 2 + (offset % 2 != 0 && Dice.Chance(0.5f) ? Math.Sign(offset) : 0);
        var both = damage + income + offset;
        var botIncome = Math.Clamp(both - Math.Clamp(damage + share, 0, damageMax), 0, incomeMax);
        return (Math.Clamp(both - botIncome, 0, damageMax), botIncome);
    }

    /// <summary>The damage of a bot with the given strength relative to the player.</summary>
    internal static float DamagePerHit(float strength)
    {
        var dps = Resolver.Need<AdaptiveLevelGenerator>().ResolvePlayerBaselineDps(LevelTuning.Current.generation);
        return MathF.Max(1, strength * dps / DPSCalculateSystem.HitsPerSecond);
    }
}
