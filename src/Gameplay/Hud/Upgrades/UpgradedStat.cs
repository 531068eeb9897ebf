/*
 * Ties each upgrade type to a static stat of GameManager and to a text format. Write stores the
 * plain value in the field and mostly returns what the matching property reads back, so its result
 * can differ from the value passed in. A new type needs a case in both switches, because Write
 * would otherwise store nothing and Text would give an empty string, both without an error.
 */
using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>Writes an upgrade's value into the ball's stats and formats it for display.</summary>
static class UpgradedStat
{
    internal static bool MakesDamage(ButtonUpgradeTypeForm form) =>
        form is ButtonUpgradeTypeForm.DAMAGE or ButtonUpgradeTypeForm.CRIT_CHANCE or ButtonUpgradeTypeForm.CRIT_FACTOR;

    /// <summary>Sets the stat and returns its value including the bonuses of cards.</summary>
    internal static float Write(ButtonUpgradeTypeForm form, float value)
    {
        switch (form)
        {
            case ButtonUpgradeTypeForm.DAMAGE:
                GameManager.s_damage = value;
                return GameManager.SDamage;
            case ButtonUpgradeTypeForm.SPEED:
                GameManager.s_speed = value;
                return GameManager.SSpeed;
            case ButtonUpgradeTypeForm.CRIT_CHANCE:
                GameManager.s_critChance = value;
                return GameManager.SCritChance;
            case ButtonUpgradeTypeForm.CRIT_FACTOR:
                GameManager.s_critFactor = value;
                return GameManager.SCritFactor;
            case ButtonUpgradeTypeForm.INCOME_CASH:
                GameManager.s_incomeCash = value;
                // Only the returned value is rounded up; the field keeps its fraction. An income
                // of 1.2 without bonuses is stored as 1.2 and returned as 2.
                return MathF.Ceiling(GameManager.SIncomeCash);
            case ButtonUpgradeTypeForm.CASH_WAVE:
                // Returns the value just stored, with no property in between.
                return GameManager.s_cashWave = value;
            case ButtonUpgradeTypeForm.COIN_WAVE:
                GameManager.s_coinWave = value;
                return GameManager.SCoinWave;
            // Stores nothing: the value comes back unchanged after a warning, and Text has no
            // format for this type.
            case ButtonUpgradeTypeForm.INCOME_COIN:
                Log.Warning("Wrong behaviour");
                return value;
            default:
                return value;
        }
    }

    internal static string Text(ButtonUpgradeTypeForm form, float value) => form switch
    {
        ButtonUpgradeTypeForm.DAMAGE or ButtonUpgradeTypeForm.INCOME_CASH => FormatCount.GetFormat(value),
        ButtonUpgradeTypeForm.SPEED => Numbers.Text(value),
        ButtonUpgradeTypeForm.CRIT_CHANCE => Numbers.Percent(value),
        ButtonUpgradeTypeForm.CRIT_FACTOR => "x" + Numbers.Text(value),
        ButtonUpgradeTypeForm.CASH_WAVE or ButtonUpgradeTypeForm.COIN_WAVE => Numbers.Text(value),
        _ => "",
    };
}
