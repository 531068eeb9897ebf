namespace Spindrift.Offers;

/// <summary>An offer with a single chance and its own short countdown. It is used up however the popup closes.</summary>
public sealed class OneShotSpecialOfferPopup : SpecialOfferPopup
{
    /// <summary>Countdown in seconds.</summary>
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
