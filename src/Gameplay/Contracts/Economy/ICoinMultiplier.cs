namespace Spindrift.Gameplay;

/// <summary>The coin multipliers that the player has bought for good.</summary>
public interface ICoinMultiplier
{
    /// <summary>1, 2, 3 or 6: the double and the triple multiply.</summary>
    int Purchased { get; }
}
