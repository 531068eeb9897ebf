using Spindrift.Lobby;
using Spindrift.Shop;
using static Spindrift.Framework.OfferUserData;

namespace Spindrift.Offers;

/// <summary>
/// Runs the chains of offers, with one offer active or planned at a time. A planned offer becomes due, is active from its first showing,
/// and ends bought or expired; then its links plan the next one. All state comes from the player's data and the clock.
/// </summary>
public sealed partial class OfferManager : IOfferDisplays
{
    public const string Activated = "Offer.Activated", Shown = "Offer.Shown", Finished = "Offer.Finished",
        ButtonClicked = "Offer.ButtonClicked";

    readonly List<IOfferController> offerControllers = [];
    readonly HashSet<OfferModel> lockedOffers = [];
    readonly Dictionary<OfferModel, IOfferDisplay> offerDisplays = [];
    readonly Dictionary<OfferModel, OfferTimer> timerByOffer = [];

    /// <summary>Starts at once, or as soon as the player's data is loaded.</summary>
    public OfferManager()
    {
        if (Resolver.Find<AbstractGEManager>() is not { } entities) Log.Error("OfferManager has no GEManager");
        else if (entities.HasLoaded) Init();
        else entities.loadingEventHandler += OnLoading;
    }

    /// <summary>Raised when a planned offer has become due while the game runs.</summary>
    public event Action<OfferModel>? OfferCanBeShown;

    public event Action<OfferModel>? OfferFinished;

    /// <summary>The running manager; null while a greedy special offer is active.</summary>
    public static OfferManager? Current => D.I<OfferManager>();

    public int ActiveDisplaysCount => offerDisplays.Count;

    static AbstractGEManager GEManager => Resolver.Need<AbstractGEManager>();

    static AbstractGEUserDataManager UDManager => GEManager.getUserDataManager();

    static IEnumerable<OfferModel> Offers => Products.Models?.All<OfferModel>() ?? [];

    static int CurrentTimeStamp => TimeUtils.GetUnixTimeStamp();

    public static void RegisterOfferManager() => Services.Add<IOfferDisplays>(Services.Add(new OfferManager()));

    /// <summary>The offers in a state, in reverse order of the file.</summary>
    public List<OfferModel> GetOffers(OfferState state) => [.. Offers.Where(offer => GetOfferState(offer) == state).Reverse()];

    public OfferModel? GetOffer(string name) => Products.Models?.Named<OfferModel>(name);

    public OfferState GetOfferState(OfferModel offer) => offer.Data.GetOfferState(CurrentTimeStamp);

    public OfferTimer? GetOfferTimer(OfferModel offer) => timerByOffer.GetValueOrDefault(offer);

    public void Init()
    {
        UDManager.ModificationsFromServerSynced += OnServerSyncCompleted;
        ProductGrant.LateOrder += OnLateOrder;
        InitOffers();
    }

    public void Deinit()
    {
        GEManager.loadingEventHandler -= OnLoading;
        UDManager.ModificationsFromServerSynced -= OnServerSyncCompleted;
        ProductGrant.LateOrder -= OnLateOrder;
        EachController(static controller => controller.UnregisterOfferController());
        lockedOffers.Clear();
        CloseDisplays();
        RemoveTimers();
        ComponentProvider.RegisterComponent(typeof(OfferManager), null);
        ComponentProvider.RegisterComponent(typeof(IOfferDisplays), null);
    }

    public void RegisterOfferController(IOfferController controller)
    {
        offerControllers.Add(controller);
        controller.InitOfferController();
    }

    public void UnregisterOfferController(IOfferController controller)
    {
        offerControllers.Remove(controller);
        controller.DeinitOfferController();
    }

    public void OnOfferBecameActive(OfferModel offer, int startedTimeStamp)
    {
        // The timer that counts down to its start may be a tick behind the clock.
        RemoveOfferTimer(offer);
        UDManager.applayUDModifications(offer.Data.CreateOnBecameActiveModifications(startedTimeStamp));
        Send(Activated, offer);
        CreateOfferTimer(offer);
    }

    public void RegisterDisplay(IOfferDisplay display)
    {
        var offer = display.Offer;
        if (offerDisplays.TryGetValue(offer, out var other))
            Log.Error($"There is already display {other.DisplayName} for offer {offer.Name}");
        offerDisplays[offer] = display;
        Send(Shown, offer, "displayName", display.DisplayName);
    }

    /// <summary>Call when a display has closed. If something of its offer was bought, the offer ends.</summary>
    public void UnregisterDisplay(IOfferDisplay display)
    {
        if (!offerDisplays.Remove(display.Offer)) Log.Error("OfferManager doesnt know display " + display.DisplayName);
        else if (IsRunning(display.Offer) && display.GetBoughtInfo() is { WasBought: true } bought) FinishOfferAndCreateNextTimers(bought);
    }

    /// <summary>Keeps an offer from expiring while it is being paid for.</summary>
    public void LockOfferExpiration(OfferModel offer) => lockedOffers.Add(offer);

    public void UnlockOfferExpiration(OfferModel offer)
    {
        lockedOffers.Remove(offer);
        if (GetOfferState(offer) == OfferState.expired) Expire(offer);
    }

    /// <summary>Notes a purchase. The offer ends with its last product, or with any product if no display is open.</summary>
    public void OnProductBought(OfferModel offer, OfferProduct product)
    {
        if (!IsRunning(offer)) return;
        OfferPurchases.Note(offer, product);
        var bought = OfferPurchases.Of(offer);
        if (!offerDisplays.ContainsKey(offer) || bought.boughtProducts!.Length == offer.CurrentOfferProducts?.products.Length)
            OnOfferBought(bought);
    }

    public void OnOfferBought(BoughtOfferInfo boughtInfo) => FinishOfferAndCreateNextTimers(boughtInfo);

    public void FinishOfferAndCreateNextTimers(BoughtOfferInfo boughtInfo)
    {
        FinishOffer(boughtInfo);
        CreateTimers();
    }

    public void ShowOfferPopup(OfferModel offer, Action<Popup>? onOpen, Action<Popup?>? onClose, Action<string>? onAbort) =>
        ShowOfferPopup(offer, offer.popupName, onOpen, onClose, onAbort);

    public void ShowOfferPopup(OfferModel offer, string popupName, Action<Popup>? onOpen, Action<Popup?>? onClose, Action<string>? onAbort)
    {
        Resolver.Need<IPopupManager>().OpenPopup(popupName, Opened, onClose, Aborted);

        void Opened(Popup popup)
        {
            (popup as IOfferPopup)?.Setup(offer);
            onOpen?.Invoke(popup);
        }

        void Aborted(string name)
        {
            // Only a warning, since the player may simply have pressed Play at that moment.
            Log.Warning($"OfferPopup opening was aborted {popupName} for offer {offer.Name}");
            onAbort?.Invoke(popupName);
        }
    }

    /// <summary>Sends a game event about an offer.</summary>
    /// <param name="key">Name of an additional argument.</param>
    internal static void Send(string eventId, OfferModel offer, string? key = null, object? value = null)
    {
        var args = new GameEventsArgs(Current);
        args.SetArg("offerName", offer.Name);
        args.SetArg("startTime", offer.Data.StartTime);
        args.SetArg("expirationTime", offer.Data.ExpirationTime);
        if (key != null) args.SetArg(key, value);
        Resolver.Find<IGameEventObserverble>()?.Notify(eventId, args);
    }

    bool IsRunning(OfferModel offer) => GetOfferState(offer) is OfferState.active or OfferState.expired;

    void OnLoading(object? sender, AbstractGEManager.LoadingEventArgs news)
    {
        if (news.state != LoadingState.complete) return;
        GEManager.loadingEventHandler -= OnLoading;
        Init();
    }

    void OnLateOrder(string productName, List<UDModification> goods)
    {
        foreach (var offer in Offers)
            if (Array.Find(offer.CurrentOfferProducts?.products ?? [], sold => sold.productName == productName) is { } product)
                OnProductBought(offer, product);
    }

    void OnServerSyncCompleted(bool success)
    {
        // Most of the time no other device has changed anything. Buttons and popups would be built anew for nothing.
        if (!CorrectTimes() && IsInOrder()) return;
        CloseDisplays();
        EachController(static controller => controller.DeinitOfferController());
        RemoveTimers();
        InitOffers();
        EachController(static controller => controller.InitOfferController());
    }

    void EachController(Action<IOfferController> tell)
    {
        foreach (var controller in offerControllers.ToArray().Reverse()) tell(controller);
    }

    void CloseDisplays()
    {
        foreach (var display in offerDisplays.Values.Reverse().ToArray()) display.CloseDisplay();
    }

    void CreateTimers()
    {
        foreach (var offer in Offers)
            if (!timerByOffer.ContainsKey(offer)) CreateOfferTimer(offer);
    }

    void CreateOfferTimer(OfferModel offer)
    {
        if (EndOfState(offer) is not { } end) return;
        var timer = timerByOffer[offer] = new OfferTimer();
        timer.TimedOut += _ => OnOfferTimerTimedOut(offer);
        timer.Start(end - CurrentTimeStamp);
    }

    /// <summary>When an active offer expires or a planned one becomes due; null for any other.</summary>
    int? EndOfState(OfferModel offer) => GetOfferState(offer) switch
    {
        OfferState.active => offer.Data.ExpirationTime,
        OfferState.soonToBeStarted => offer.Data.NextStartTime,
        _ => null,
    };

    void OnOfferTimerTimedOut(OfferModel offer)
    {
        RemoveOfferTimer(offer);
        var state = GetOfferState(offer);
        if (state == OfferState.expired) Expire(offer);
        else if (state == OfferState.shouldBeStarted) Events.Tell(OfferCanBeShown, offer);
        else Log.Error($"Offer state is not valid for timeOut {offer.Name} {state}");
    }

    void Expire(OfferModel offer)
    {
        if (lockedOffers.Contains(offer)) return;
        FinishOfferAndCreateNextTimers(offerDisplays.GetValueOrDefault(offer)?.GetBoughtInfo() ?? OfferPurchases.Of(offer));
    }

    void RemoveOfferTimer(OfferModel offer)
    {
        if (timerByOffer.Remove(offer, out var timer)) timer.EndCount();
    }

    void RemoveTimers()
    {
        foreach (var timer in timerByOffer.Values) timer.EndCount();
        timerByOffer.Clear();
    }
}
