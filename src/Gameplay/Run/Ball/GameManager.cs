using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>
/// The live stats of the player's ball. Upgrades and cards write the base values and bonuses, the run reads the effective ones.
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

    /// <summary>Damage of a hit.</summary>
    public static ref float s_damage => ref Now.Damage;

    /// <summary>The speed that the ball reaches by bouncing, in units a second.</summary>
    public static ref float s_speed => ref Now.Speed;

    /// <summary>In percent.</summary>
    public static ref float s_critChance => ref Now.CritChance;

    public static ref float s_critFactor => ref Now.CritFactor;

    /// <summary>Run cash of a hit.</summary>
    public static ref float s_incomeCash => ref Now.IncomeCash;

    /// <summary>Run cash of a ring that is escaped or destroyed.</summary>
    public static ref float s_cashWave => ref Now.CashWave;

    /// <summary>Coins of a ring that is escaped or destroyed.</summary>
    public static ref float s_coinWave => ref Now.CoinWave;

    public static ref int s_startCash => ref Now.StartCash;

    public static ref float s_damageCardBonus => ref Now.DamageCardBonus;

    public static ref float s_speedCardBonus => ref Now.SpeedCardBonus;

    public static ref float s_cashIncomeCardBonus => ref Now.CashIncomeCardBonus;

    /// <summary>Added, unlike the others.</summary>
    public static ref float s_coinWaveCardBonus => ref Now.CoinWaveCardBonus;

    /// <summary>Added, unlike the others.</summary>
    public static ref float s_critChanceCardBonus => ref Now.CritChanceCardBonus;

    public static ref float s_critDamageCardBonus => ref Now.CritDamageCardBonus;

    /// <summary>Coins of a hit: 2 while the rewarded doubling runs.</summary>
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
