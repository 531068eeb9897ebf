using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>
/// What the card offer and the lobby know of skip tickets. Its offer is the one that the lobby makes, and they share its count: a
/// player who met it at a bonus card does not meet it again on the way home.
/// </summary>
public sealed class SkipitBalanceGate : ISkipitBalanceGate
{
    readonly RemoveAdsHandler _tickets;
    readonly RemoveAdsOpenPopupAfterRewarded _offer;

    public SkipitBalanceGate(RemoveAdsHandler tickets, RemoveAdsOpenPopupAfterRewarded offer)
    {
        (_tickets, _offer) = (tickets, offer);
        tickets.PriceChanged += _ => Events.Tell(Changed);
    }

    public event Action? Changed;

    public bool HasTickets => _tickets.HasTickets;

    /// <summary>The studio switches it off by taking the offer out of its document.</summary>
    public bool Enabled => _offer.Offer != null;

    /// <summary>A cycle is one launch. An offer that is not for this player counts as made.</summary>
    public bool HasShownOfferThisCycle => !_offer.MayOpen;

    public bool ShouldShowStartupPrompt => _offer.IsDue;

    public IEnumerator OpenOfferPopup()
    {
        var isOpen = true;
        _offer.Open(() => isOpen = false);
        while (isOpen) yield return null;
    }
}
