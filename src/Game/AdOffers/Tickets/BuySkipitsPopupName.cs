namespace Spindrift.AdOffers;

/// <summary>Names the popup that sells tickets to a player who is short of them.</summary>
public sealed class BuySkipitsPopupName
{
    public string PopupName { get; init; } = nameof(RemoveAdsPopup);
}
