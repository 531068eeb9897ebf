namespace Spindrift.Offers;

/// <summary>One chance, with a short countdown of its own. However it closes, the offer is used up.</summary>
public sealed class OneShotSpecialOfferPopup : SpecialOfferPopup
{
    /// <summary>In seconds.</summary>
    public int timeout = 60;

    readonly NotScriptletTimer timer = new();

    protected override void Fill(SpecialOfferModel offer)
    {
        timer.BeginCount(timeout);
        Present(offer, Watch(timer), Sell(0));
    }

    protected override void OnProductBought(SpecialOfferProductViewPlinthUI view)
    {
        UseUp();
        if (!IsDestroyed) onCloseButton();
    }

    protected override void onHide(PopupState prevState, bool isSilent)
    {
        timer.EndCount();
        UseUp();
        base.onHide(prevState, isSilent);
    }
}
