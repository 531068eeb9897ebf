using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>
/// Tells the card offer about skip tickets. It uses the lobby's ticket offer and its count, so a player who saw that at a bonus card does
/// not see it again back in the lobby.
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

    /// <summary>Whether there is a ticket offer. The studio can switch it off by removing it from its document.</summary>
    public bool Enabled => _offer.Offer != null;

    /// <summary>
    /// Whether the offer is not available to this player, or was shown since they last got tickets: a run is not interrupted for it twice.
    /// </summary>
    public bool HasShownOfferThisCycle => !_offer.MayOpen || _offer.WasSeenWithoutTickets;

    public bool ShouldShowStartupPrompt => _offer.IsDue;

    public IEnumerator OpenOfferPopup()
    {
        var isOpen = true;
        _offer.Open(() => isOpen = false);
        while (isOpen) yield return null;
    }
}
