using Spindrift.Lobby;

namespace Spindrift.AdOffers;

/// <summary>The button at the side of the lobby that sells the removal of ads. It disappears once they are removed.</summary>
public sealed class NoAdsLobbyIcon : BaseLobbyIcon
{
    bool _isBuying;

    public override void OnButtonClick()
    {
        if (!_isBuying && NoAdsParams.Products is [var name, ..])
        {
            _isBuying = true;
            var shop = Resolver.Need<IProductController>();
            CoroutineRunner.ImmortalInstance?.Run(shop.Buy(new() { productName = name }, _ => _isBuying = false, NoAdsPopup.Placement));
        }
        base.OnButtonClick();
    }

    protected override void Wake()
    {
        var (offer, owned) = (Resolver.Need<NoAdsDataManager>(), Resolver.Need<IQZBillingProvider>());
        this.Follow(() =>
        {
            if (!offer.CanShowIcon) Hide();
        }).Value(() => (offer.IsBought, AdLook.IsVip))
            .Event(show => owned.PurchasedNonConsumablesChanged += show, show => owned.PurchasedNonConsumablesChanged -= show);
    }
}
