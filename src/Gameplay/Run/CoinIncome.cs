namespace Spindrift.Gameplay;

/// <summary>Coins after the multipliers that the player has bought for good.</summary>
public static class CoinIncome
{
    /// <summary>1, 2, 3 or 6.</summary>
    public static int Multiplier => Resolver.Find<ICoinMultiplier>()?.Purchased ?? 1;

    public static int Of(float raw) => (int)(raw * Multiplier);
}
