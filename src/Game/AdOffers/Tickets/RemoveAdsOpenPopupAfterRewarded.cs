using Spindrift.Ads;
using Spindrift.Offers;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>
/// Offers tickets to a player who has none, after a rewarded ad or their last ticket; the first time with a free one. Both happen during a
/// run, which a popup would not pause, so the offer waits for the lobby's queue.
/// </summary>
public sealed class RemoveAdsOpenPopupAfterRewarded : Component, IGameEventObserver
{
    public const string TicketWasBoughtKey = "ticketWasBought", SeenWithoutTicketsKey = "ticketOfferSeen";

    public string specialOfferName = "remove_ads";
    public int firstOpenTicketCount = 1;

    ResourceObserver? _tickets;
    int _countInSession;
    bool _isWanted, _isGiftComing;

    public bool IsDue => _isWanted && _tickets is { Value: <= 0 } && MayOpen && !AdLook.IsVip;

    /// <summary>Whether the offer is available to this player and has not been shown too often since the launch.</summary>
    public bool MayOpen => Offer is { } offer && _countInSession < MostInSession(offer) && offer.userData.IsAvailable;

    /// <summary>Whether it was shown since the player last got tickets, not counting its own gift.</summary>
    public bool WasSeenWithoutTickets => Prefs.GetInt(SeenWithoutTicketsKey) == 1;

    static PersistentPrefsManager Prefs => Resolver.Need<PersistentPrefsManager>();

    internal SpecialOfferModel? Offer => Resolver.Find<SpecialOfferManager>()?.GetSpecialOffer(specialOfferName);

    public void OnNext(string eventId, GameEventsArgs gameEventArgs) => Want();

    /// <summary>Opens the offer.</summary>
    /// <param name="done">Called once, whether or not the popup opened.</param>
    public void Open(Action done)
    {
        _isWanted = false;
        if (Offer is not { } offer) done();
        else Resolver.Need<IPopupManager>().OpenPopup(offer.popupName, popup => Opened(popup, offer), _ => done());
    }

    protected override void Wake()
    {
        _tickets = Resolver.Find<IUIFreezeResourceController>()?.GetRepresentation(RemoveAdsHandler.Tickets);
        _tickets?.OnValueChanged += OnTicketsChanged;
        Resolver.Need<IGameEventObserverble>().Subscribe(this, AdvertisementEvents.Rewarded.Closed);
    }

    protected override void Destroyed()
    {
        _tickets?.OnValueChanged -= OnTicketsChanged;
        Resolver.Find<IGameEventObserverble>()?.Unsubscribe(this, AdvertisementEvents.Rewarded.Closed);
    }

    static int MostInSession(SpecialOfferModel offer) => offer.customSettings.GetInt("maxCountInSession", int.MaxValue);

    void Want()
    {
        _isWanted = _tickets is { Value: <= 0 };
        if (IsDue) S.DI<LobbyIdleScenario>()?.LookAgain();
    }

    void OnTicketsChanged(long before)
    {
        if (_tickets!.Value <= before)
        {
            if (before >= 1) Want();
        }
        else if (_isGiftComing) _isGiftComing = false;
        else
        {
            Prefs.SetInt(TicketWasBoughtKey);
            if (WasSeenWithoutTickets) Prefs.SetInt(SeenWithoutTicketsKey, 0);
        }
    }

    /// <summary>Gives the free ticket and notes the opening in the same frame, so that it is given only once.</summary>
    void Opened(Popup popup, SpecialOfferModel offer)
    {
        _countInSession++;
        var isFirst = offer.userData.LastOpenedTime == TimeUtils.UnixEpochDateTime;
        offer.userData.SetLastOpenTime();
        Prefs.SetInt(SeenWithoutTicketsKey);
        (popup as ISpecialOfferPopup)?.Setup(offer);
        if (!isFirst) return;
        var gift = new ProductModel(-1, "firstOpenRemoveAds")
        {
            modifications = SimpleModificationsStringParser.CreateResourceModification(RemoveAdsHandler.Tickets, $"{firstOpenTicketCount}"),
        };
        _isGiftComing = true;
        Resolver.Need<ImmortalInAppProductController>().TryPurchaseProduct(gift, isGiven =>
        {
            if (isGiven) (popup as RemoveAdsPopup)?.ShowGift(firstOpenTicketCount);
            else _isGiftComing = false;
        });
    }

    /// <summary>The offer as a step of the lobby's queue.</summary>
    internal sealed class Step(RemoveAdsOpenPopupAfterRewarded offer) : AbstractScenarioItem
    {
        public override bool IsPopupScenario => true;

        public override bool CheckCondition() => offer.IsDue;

        public override void Execute() => offer.Open(FinishExecute);
    }
}
