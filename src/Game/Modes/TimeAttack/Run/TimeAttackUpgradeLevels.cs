/*
 * Applies the shared daily upgrade levels to Time Attack; the fallback extension may be null.
 */
namespace Spindrift.Modes;

public sealed class TimeAttackUpgradeLevels(TimeAttackManager manager, IUpgradeLevelsExtension? fallback)
    : DailyUpgradeLevels(manager, fallback);
