namespace Spindrift.Offers;

/// <summary>Adds an offer's button when the lobby starts, which also starts the showing. One-shot offers have no button.</summary>
public class GenericSpecialOfferStartScenario : SpecialOfferLobbyItem
{
    /// <summary>Whether to add the button. If not, the offer starts with its popup.</summary>
    public bool activateByIcon;

    /// <summary>While a one-shot offer waits for its turn, another showing that is in progress keeps its button.</summary>
    public override SpecialOfferModel? OfferModel => base.OfferModel is { type: OfferType.OneShot } && activateByIcon
        ? Manager.GetGenericSpecialOffers().FirstOrDefault(static offer =>
            offer is { type: not OfferType.OneShot, userData: { IsAvailable: true, timer.IsActive: true } })
        : base.OfferModel;

    public override bool CheckCondition() => (offerModel = OfferModel) is { } offer && MayShow(offer);

    public override void Execute()
    {
        if (activateByIcon && OfferIconRef is { IsEmpty: false, RequiredBundleExists: true }
            && offerModel is { type: not OfferType.OneShot, AreAllPricesLoaded: true } offer)
        {
            if (!offer.userData.timer.IsActive) offer.userData.MarkTimerAsStarted();
            AddIcon(offer, offer.SetStartedOffer);
        }
        FinishExecute();
    }
}
