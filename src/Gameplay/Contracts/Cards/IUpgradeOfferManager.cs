namespace Spindrift.Gameplay;

/// <summary>Cards offered and taken during a run.</summary>
public interface IUpgradeOfferManager
{
    /// <summary>Slots of that kind that can be used in this run.</summary>
    int BallSlot { get; }

    /// <inheritdoc cref="BallSlot"/>
    int TrailSlot { get; }

    /// <inheritdoc cref="BallSlot"/>
    int BoostSlots { get; }

    bool HasAnyOffers();

    /// <summary>Those that the ball carries: balls, then trails, then boosts.</summary>
    IReadOnlyList<OfferCard> GetOwnedCards();
}
