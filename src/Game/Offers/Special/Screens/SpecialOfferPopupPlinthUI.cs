namespace Spindrift.Offers;

/// <summary>Sells each product of an offer once in a showing.</summary>
public sealed class SpecialOfferPopupPlinthUI : SpecialOfferPopup
{
    /// <summary>A picture that the purchases put together.</summary>
    public SpecialOfferImagePlinthUI? offerImage;

    public bool closePopupIfEverythingBought = true;

    SceneObject? _timeLeft;

    /// <summary>By its own rows: an offer that will come back has forgotten its purchases with the last one.</summary>
    bool IsEverythingBought => productViews.TrueForAll(static view => view.IsProductBought);

    public void HideTimer() => _timeLeft?.ActiveSelf = false;

    protected override void Fill(SpecialOfferModel offer)
    {
        if (!offer.userData.IsAvailable)
        {
            ClosePopup();
            return;
        }
        _timeLeft = WatchShowing(offer.userData);
        SceneObject?[] rows = [.. offer.productNames.Select((_, index) => Sell(index))];
        Present(offer, [offerImage?.Init(productViews), _timeLeft, .. rows]);
    }

    /// <summary>The last one ends the offer's time, and so the popup.</summary>
    protected override void OnProductBought(SpecialOfferProductViewPlinthUI view) =>
        offerModel!.userData.MarkProductAsBought(view.productIndex);

    protected override void OnOfferTimeout()
    {
        if (IsEverythingBought && !closePopupIfEverythingBought) HideTimer();
        else onCloseButton();
    }
}
