namespace Spindrift.Offers;

/// <summary>As the lobby starts, it brings an offer's button, and with it begins the showing. One-shots have no button.</summary>
public class GenericSpecialOfferStartScenario : SpecialOfferLobbyItem
{
    /// <summary>Without it the offer waits for its popup.</summary>
    public bool activateByIcon;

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

/// <summary>The same for one offer, which may have segments.</summary>
public sealed class SpecialOfferStartScenario(string specialOfferName) : GenericSpecialOfferStartScenario
{
    public override SpecialOfferModel? OfferModel => Named(specialOfferName);
}
