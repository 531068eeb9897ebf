namespace Spindrift.Offers;

/// <summary>Sells the first product of an offer. After the purchase it stays open until the goods have flown to their counters.</summary>
public class GenericSpecialOfferPopup : SpecialOfferPopup
{
    bool _isRewarding;

    /// <summary>The product to sell; null for the offer's first one.</summary>
    protected virtual string? RealCurrencyProduct => null;

    public override bool IsReadyToClose(bool isOpenNewPopup, bool isCloseButton) => !_isRewarding;

    protected override void Fill(SpecialOfferModel offer)
    {
        if (offer.type == OfferType.OneShot || offer.offerPeriodicType == OfferPeriodicType.Once) offer.userData.MarkTimerAsStarted();
        Present(offer, WatchShowing(offer.userData), Sell(0, RealCurrencyProduct), Below(offer));
        foreach (var view in productViews) view.Sale.FliesGoods = false;
    }

    /// <summary>An additional line below the product.</summary>
    protected virtual SceneObject? Below(SpecialOfferModel offer) => null;

    protected override void OnProductBought(SpecialOfferProductViewPlinthUI view)
    {
        if (!IsDestroyed && Object.Active) Run(RewardAndClose(view));
        UseUp();
        offerModel!.IsActive = false;
    }

    /// <summary>Uses up a one-shot offer, even if nothing was bought.</summary>
    protected override void onHide(PopupState prevState, bool isSilent)
    {
        base.onHide(prevState, isSilent);
        if (offerModel?.type == OfferType.OneShot) UseUp();
    }

    /// <summary>Makes it closable again, since covering the popup has stopped the routine that would do so.</summary>
    protected override void Disable() => _isRewarding = false;

    IEnumerator RewardAndClose(SpecialOfferProductViewPlinthUI view)
    {
        _isRewarding = true;
        yield return Goods.Fly(view.Object, view.Sale.Product!);
        _isRewarding = false;
        onCloseButton();
    }
}
