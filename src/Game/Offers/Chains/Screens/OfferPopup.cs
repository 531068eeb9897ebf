namespace Spindrift.Offers;

/// <summary>Sells an offer of a chain. Its first showing is what starts the offer's time.</summary>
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
