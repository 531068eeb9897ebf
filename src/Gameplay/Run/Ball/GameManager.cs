using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The current stats of the player's ball. Upgrades and cards write the base values and bonuses; the run reads the resulting ones.
/// </summary>
public static class GameManager
{
    sealed class Stats
    {
        public float Damage = 1, Speed = 7.5f, CritChance, CritFactor = 1.2f, IncomeCash = 1, CashWave, CoinWave;
        public int StartCash = 50;
        public float DamageCardBonus = 1, SpeedCardBonus = 1, CashIncomeCardBonus = 1, CoinWaveCardBonus;
        public float CritChanceCardBonus, CritDamageCardBonus = 1, IncomeCoinRwBonus = 1;
    }

    static Stats Now => Game.Shared<Stats>();

    /// <summary>The damage of a hit.</summary>
    public static ref float s_damage => ref Now.Damage;

    /// <summary>The top speed that the ball reaches by bouncing, in units per second.</summary>
    public static ref float s_speed => ref Now.Speed;

    /// <summary>The critical chance in percent.</summary>
    public static ref float s_critChance => ref Now.CritChance;

    public static ref float s_critFactor => ref Now.CritFactor;

    /// <summary>The run cash for a hit.</summary>
    public static ref float s_incomeCash => ref Now.IncomeCash;

    /// <summary>The run cash for a ring that is escaped or destroyed.</summary>
    public static ref float s_cashWave => ref Now.CashWave;

    /// <summary>The coins for a ring that is escaped or destroyed.</summary>
    public static ref float s_coinWave => ref Now.CoinWave;

    public static ref int s_startCash => ref Now.StartCash;

    public static ref float s_damageCardBonus => ref Now.DamageCardBonus;

    public static ref float s_speedCardBonus => ref Now.SpeedCardBonus;

    public static ref float s_cashIncomeCardBonus => ref Now.CashIncomeCardBonus;

    /// <summary>The cards' bonus for coins per ring. It is added, while most bonuses multiply.</summary>
    public static ref float s_coinWaveCardBonus => ref Now.CoinWaveCardBonus;

    /// <summary>The cards' bonus for the critical chance. It is added, while most bonuses multiply.</summary>
    public static ref float s_critChanceCardBonus => ref Now.CritChanceCardBonus;

    public static ref float s_critDamageCardBonus => ref Now.CritDamageCardBonus;

    /// <summary>The coins for a hit: 2 while the doubling from a rewarded ad is active.</summary>
    public static ref float s_incomeCoinRwBonus => ref Now.IncomeCoinRwBonus;

    public static float SDamage => s_damage * s_damageCardBonus;

    public static float SSpeed => s_speed * s_speedCardBonus;

    public static float SCritChance => s_critChance + s_critChanceCardBonus;

    public static float SCritFactor => s_critFactor * s_critDamageCardBonus;

    public static float SIncomeCash => s_incomeCash * s_cashIncomeCardBonus;

    public static int SStartCash => s_startCash;

    public static float SIncomeCoin => s_incomeCoinRwBonus;

    public static float SCashWave => s_cashWave;

    public static float SCoinWave => s_coinWave + s_coinWaveCardBonus;
}
