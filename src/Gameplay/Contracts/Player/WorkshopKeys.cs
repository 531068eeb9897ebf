namespace Spindrift.Gameplay;

/// <summary>Under these keys the workshop leaves what the ball starts a run with.</summary>
public static class WorkshopKeys
{
    /// <summary>What a run starts with before the workshop has given anything.</summary>
    public const int PlainCritFactor = 2, PlainStartCash = 50;

    /// <summary>Percent, a float.</summary>
    public const string CritChance = "abi_pow_critchance";

    /// <summary>A whole number.</summary>
    public const string CritFactor = "abi_pow_critfactor";

    /// <summary>Ten times the ball's speed, a whole number.</summary>
    public const string Speed = "abi_pow_speed";

    /// <summary>Run cash, a whole number.</summary>
    public const string StartCash = "abi_inc_startCash";

    /// <summary>Run cash for each ring, a whole number.</summary>
    public const string CashPerRing = "abi_inc_cashring";

    /// <summary>Coins for each ring, a whole number.</summary>
    public const string CoinsPerRing = "abi_inc_coinring";
}
