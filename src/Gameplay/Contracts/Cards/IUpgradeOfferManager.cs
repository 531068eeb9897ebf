namespace Spindrift.Gameplay;

/// <summary>The cards offered and taken during a run.</summary>
public interface IUpgradeOfferManager
{
    /// <summary>The number of slots of this kind that can be used in this run.</summary>
    int BallSlot { get; }

    /// <inheritdoc cref="BallSlot"/>
    int TrailSlot { get; }

    /// <inheritdoc cref="BallSlot"/>
    int BoostSlots { get; }

    bool HasAnyOffers();

    /// <summary>The cards that the ball carries: balls, then trails, then boosts.</summary>
    IReadOnlyList<OfferCard> GetOwnedCards();
}
