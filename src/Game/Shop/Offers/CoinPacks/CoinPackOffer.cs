namespace Spindrift.Shop;

public sealed class CoinPackOffer : ICoinPackOffer
{
    public bool IsShown => CoinPackPopup.IsAnyShown;

    public void Show(StoreSpecialType offer) => CoinPackPopup.Show(offer);
}
