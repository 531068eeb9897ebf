namespace Spindrift.Gameplay;

/// <summary>The permanent coin multipliers that the player has bought.</summary>
public interface ICoinMultiplier
{
    /// <summary>The total multiplier: 1, 2, 3, or 6 when both the double and the triple one were bought.</summary>
    int Purchased { get; }
}
