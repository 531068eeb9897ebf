namespace Spindrift.AdOffers;

/// <summary>Name of the popup that sells tickets to a player who has too few.</summary>
public sealed class BuySkipitsPopupName
{
    public string PopupName { get; init; } = nameof(RemoveAdsPopup);
}
