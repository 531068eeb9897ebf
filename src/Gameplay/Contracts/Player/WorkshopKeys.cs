namespace Spindrift.Gameplay;

/// <summary>Preference keys for the values from the workshop with which the ball starts a run.</summary>
public static class WorkshopKeys
{
    /// <summary>The values at the start of a run before the workshop has improved them.</summary>
    public const int PlainCritFactor = 2, PlainStartCash = 50;

    /// <summary>The critical chance in percent, a float.</summary>
    public const string CritChance = "abi_pow_critchance";

    /// <summary>The critical factor, a whole number.</summary>
    public const string CritFactor = "abi_pow_critfactor";

    /// <summary>Ten times the ball's speed, a whole number.</summary>
    public const string Speed = "abi_pow_speed";

    /// <summary>Run cash at the start, a whole number.</summary>
    public const string StartCash = "abi_inc_startCash";

    /// <summary>Run cash per ring, a whole number.</summary>
    public const string CashPerRing = "abi_inc_cashring";

    /// <summary>Coins per ring, a whole number.</summary>
    public const string CoinsPerRing = "abi_inc_coinring";
}
