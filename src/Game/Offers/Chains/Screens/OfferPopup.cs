namespace Spindrift.Offers;

/// <summary>Sells an offer of a chain. The offer's time starts when it is first shown.</summary>
public sealed class OfferPopup : TimedOfferPopup, IOfferPopup
{
    readonly OfferPopupComponent offerPopupComponent = new UIOfferPopupComponent();

    public void Setup(OfferModel offer)
    {
        if (offerPopupComponent.Object is null) Object.Add(offerPopupComponent);
        offerPopupComponent.Setup(offer, this);
    }

    protected override void onHide(PopupState prevState, bool isSilent)
    {
        offerPopupComponent.Deinit();
        base.onHide(prevState, isSilent);
    }
}
