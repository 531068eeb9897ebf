namespace Spindrift.Gameplay;

/// <summary>Applies the permanent multipliers that the player has bought to coins.</summary>
public static class CoinIncome
{
    /// <summary>The total multiplier: 1, 2, 3 or 6.</summary>
    public static int Multiplier => Resolver.Find<ICoinMultiplier>()?.Purchased ?? 1;

    public static int Of(float raw) => (int)(raw * Multiplier);
}
