namespace Spindrift.Gameplay;

/// <summary>The stat of the ball that an upgrade button raises.</summary>
public enum ButtonUpgradeTypeForm
{
    DAMAGE = 0,
    SPEED = 1,
    CRIT_CHANCE = 2,
    CRIT_FACTOR = 3,
    INCOME_CASH = 4,
    INCOME_COIN = 5,
    CASH_WAVE = 6,
    COIN_WAVE = 7,
}
