using Spindrift.Engine;

namespace Spindrift.Gameplay;

/// <summary>One prize of a chest.</summary>
/// <param name="cardName">The card's name, "Coins" or "Gems".</param>
/// <param name="id">The card's index in the collection; 0 for currencies.</param>
public readonly record struct PrizeInformation(PrizeType prizeType, string cardName, Sprite? cardIcon, int count, int id = 0);

public enum PrizeType
{
    CARD = 0,
    COINS = 1,
    GEM = 2,
}
