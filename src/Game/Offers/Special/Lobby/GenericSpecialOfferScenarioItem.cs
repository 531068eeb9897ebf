using Spindrift.Shop;

namespace Spindrift.Offers;

/// <summary>The step of the lobby's queue that opens an offer's popup when it is due, or just adds its button.</summary>
public class GenericSpecialOfferScenarioItem : SpecialOfferLobbyItem, ITagNameProvider
{
    public string TagName => "offers";

    public override bool IsPopupScenario => OfferModel is { } offer && CheckIfPopupScenario(offer);

    /// <summary>Whether the popup should open by itself. Days are counted in UTC.</summary>
    public static bool ShouldOpenPopup(SpecialOfferModel offer) => offer.offerPeriodicType switch
    {
        OfferPeriodicType.Once => offer.userData.TimerStartedTimestamp == 0,
        OfferPeriodicType.Day => DateTimeProvider.UtcNow.Date > offer.userData.LastOpenedTime.Date,
        _ => !offer.IsPopupOpened,
    };

    /// <summary>Without an offer the step runs once, to leave the queue. With one it waits for the store's prices.</summary>
    public override bool CheckCondition() => (offerModel = OfferModel) is not { } offer
        || (MayShow(offer) && offer.AreAllPricesLoaded
            && (CheckIfWillShowIcon ? OfferIconRef!.RequiredBundleExists : CheckIfPopupScenario(offer)));

    public override void Execute()
    {
        if (offerModel is not { } offer || !CheckIfPopupScenario(offer))
        {
            End();
            return;
        }
        if (offer.offerPeriodicType == OfferPeriodicType.Day) offer.userData.SetLastOpenTime();
        offer.SetStartedOffer();
        OpenSpecialOfferPopup(offer, End);
    }

    /// <summary>Whether to add the button: the showing's timer is running and something is left to buy.</summary>
    public virtual bool CheckIconCondition(SpecialOfferModel offer) =>
        offer.userData is { IsEverythingBought: false, IsInCooldown: false, timer.IsActive: true };

    protected override void Wake() => Resolver.Need<BillingManager>().PricesChanged += OnPricesChanged;

    protected override void Destroyed() => Resolver.Find<BillingManager>()?.PricesChanged -= OnPricesChanged;

    static bool CheckIfPopupScenario(SpecialOfferModel offer) => offer.userData.RemainingTime > 0 && ShouldOpenPopup(offer);

    void OnPricesChanged() => S.DI<LobbyIdleScenario>()?.LookAgain();

    void End()
    {
        if (offerModel != null && CheckIconCondition(offerModel)) AddIcon(offerModel);
        FinishExecute();
    }
}
