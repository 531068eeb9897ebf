using Spindrift.Ads;

namespace Spindrift.AdOffers;

/// <summary>Offers the removal of ads after an interstitial. These appear in levels, so the offer waits for the lobby's queue.</summary>
public sealed class NoAdsOpenPopupAfterInsterstitial(NoAdsDataManager dataManager) : Component, IGameEventObserver
{
    bool _hasClosed;

    public bool IsDue => NoAdsParams.AfterInterstitial && _hasClosed && dataManager.CanShowPopupAfterBreak;

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        _hasClosed = true;
        S.DI<LobbyIdleScenario>()?.LookAgain();
    }

    protected override void Wake() => Resolver.Need<IGameEventObserverble>().Subscribe(this, AdvertisementEvents.Interstitial.Closed);

    protected override void Destroyed() =>
        Resolver.Find<IGameEventObserverble>()?.Unsubscribe(this, AdvertisementEvents.Interstitial.Closed);
}
