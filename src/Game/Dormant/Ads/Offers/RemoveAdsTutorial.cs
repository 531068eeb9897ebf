/*
 * Decides whether an ad can be removed and does it, either free of charge or through the product
 * controller. The saved completion flag chooses the path: until it is set, removal is possible and
 * only shows a message, afterwards the handler and the purchase decide. The object listens for
 * closed rewarded ads only if the flag was unset when it woke.
 */
using Spindrift.Ads;
using Spindrift.Offers;
using Spindrift.Shop;

namespace Spindrift.Dormant;

public interface IRemoveAdsTutorial
{
    bool CanRemoveAds { get; }

    CoroutineTask<bool> TryRemoveAsync(ImmortalInAppProductController controller, ProductModel product);
}

/// <summary>Makes the first skip free and explains it. For the rest of that launch, tickets are offered after each ad.</summary>
public sealed class RemoveAdsTutorial : Component, IRemoveAdsTutorial, IGameEventObserver
{
    const string CompletedKey = "remove_ads_tutorial", RewardKey = "adTicketTutorial";

    public string specialOfferName = "remove_ads";

    public bool IsTutorialCompleted { get => Prefs.GetInt(CompletedKey) == 1; set => Prefs.SetInt(CompletedKey, value ? 1 : 0); }

    public bool TutorialReward { get => Prefs.GetInt(RewardKey) == 1; set => Prefs.SetInt(RewardKey, value ? 1 : 0); }

    public bool CanRemoveAds => !IsTutorialCompleted || Resolver.Need<RemoveAdsHandler>().CanRemoveAds;

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    public CoroutineTask<bool> TryRemoveAsync(ImmortalInAppProductController controller, ProductModel product) =>
        IsTutorialCompleted ? controller.TryPurchaseProductWithResult(product) : new(Explain);

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        // Before the free skip CanRemoveAds is true, so no popup opens; afterwards one opens only
        // when the handler can't remove ads and the offer exists.
        if (CanRemoveAds || Resolver.Find<SpecialOfferManager>()?.GetSpecialOffer(specialOfferName) is not { } offer) return;
        Resolver.Need<IPopupManager>().OpenPopup(offer.popupName, popup => (popup as ISpecialOfferPopup)?.Setup(offer));
    }

    protected override void Wake()
    {
        if (!IsTutorialCompleted) Resolver.Need<IGameEventObserverble>().Subscribe(this, AdvertisementEvents.Rewarded.Closed);
    }

    protected override void Destroyed() => Resolver.Find<IGameEventObserverble>()?.Unsubscribe(this, AdvertisementEvents.Rewarded.Closed);

    IEnumerator Explain()
    {
        // The flag is saved before the message, so a run that is cut short still uses up the free
        // skip.
        IsTutorialCompleted = true;
        yield return Resolver.Need<QuestionPopupInvoker>().ShowMessage("There is a place for showing tutorial", "It's tutorial stub.");
        yield return CoroutineTask<bool>.FromResult(true);
    }
}
