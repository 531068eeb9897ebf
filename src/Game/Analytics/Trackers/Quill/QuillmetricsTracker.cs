/*
 * Translates game events into reports for the publisher's service. Initialize binds the items and
 * starts GetReady; until that has finished, SendQuillEvent keeps reports in a waiting line. Track
 * first hands an event to the matching items and then handles the built-in names, so one event can
 * cause several reports. Opened popups and shown products are remembered, because purchase reports
 * derive their placement from them. Subclasses can replace how the current popup is found.
 */
using Spindrift.Offers;
using Spindrift.Shop;
using Client = Spindrift.PublisherSdk.Quillmetrics;
using OpenPopup = Spindrift.Framework.PopupManager.Events.OpenPopup;

namespace Spindrift.Analytics;

/// <summary>
/// Reports offers, purchases and currencies to the publisher's own service, and the events defined by its <see cref="items"/>.
/// </summary>
public class QuillmetricsTracker : BaseAnalyticsTracker
{
    const string LevelProgress = "InGame.levelProgress", ShopPopup = "ShopPopup", Store = "store";

    /// <summary>Real seconds during which all products shown in a popup count as one offer.</summary>
    const float OfferGap = 0.1f;

    public AbstractQuillmetricsTrackerItem?[] items = [];
    public string[] interestingResources = [];
    public bool sendPurchaseEvents = true;

    /// <summary>
    /// Maps a product to the offer name stored by the latest TrackShow. GetOfferType reads it for
    /// later offers and purchases.
    /// </summary>
    readonly Dictionary<string, string> _lastOfferTypeOfProduct = [];
    readonly WaitingLine<Action> _waiting = new();
    bool _fgReceived, _initialized;
    /// <summary>
    /// The value of Time.Real from which a shown product may be reported as a new offer.
    /// </summary>
    double _nextOffer;
    /// <summary>
    /// Written by TrackPurchase and read when a success event is tracked, so the id sent is the one
    /// from the latest TrackPurchase call.
    /// </summary>
    string _lastTransactionId = "";
    IPopup? _lastOpenedPopup;

    public override Analytics TypeAnalytics => Analytics.Quillmetrics;

    public int? LevelNumber => Resolver.Find<AbstractGEManager>()?.getLevelManager()?.GetUserLevel();

    protected virtual IPopup? CurrentPopup => Resolver.Find<IPopupManager>()?.ActivePopup;

    /// <summary>The last opened popup, or the present one if that has closed. A closed popup has no name.</summary>
    IPopup? KnownPopup => _lastOpenedPopup is { Name.Length: > 0 } ? _lastOpenedPopup : CurrentPopup;

    /// <summary>
    /// Built on first use and then kept, so items must be filled before the first call of Takes or
    /// Track. Null entries are skipped, and an item that is listed twice or repeats a name still
    /// handles the event once. An unknown name gives an empty sequence, so Track needs no check.
    /// </summary>
    ILookup<string, AbstractQuillmetricsTrackerItem> TrackItems => field ??= items.OfType<AbstractQuillmetricsTrackerItem>().Distinct()
        .SelectMany(static item => item.GameEventNames.Distinct(), static (item, name) => Tuple.Create(name, item))
        .ToLookup(static pair => pair.Item1, static pair => pair.Item2);

    /// <summary>
    /// Accepts the names handled by the switch in Track and those of the items. Keep this list and
    /// the switch in step.
    /// </summary>
    public override bool Takes(string eventName) =>
        eventName is BillingManager.Events.ProductShow.name or OpenPopup.name or BoostEvents.BoostUsing.name or LevelProgress
            or PurchaseEvents.TryPurchaseEvent.name or PurchaseEvents.SuccessPurchasing.name or PurchaseEvents.FailurePurchasing.name
            or PurchaseEvents.CanceledPurchasing.name
        || QuillmetricsEvents.IsPassedThrough(eventName) || TrackItems.Contains(eventName);

    public override void Initialize()
    {
        base.Initialize();
        Services.Add(this);
        // Items send through the tracker they get here, so this must happen before their first
        // HandleEvent.
        foreach (var item in items) item?.Init(this);
        Client.Instance.EnableLog(!IsRelease);
        Run(GetReady());
        Watch(interestingResources, CreateResourceTracker);
    }

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        foreach (var item in TrackItems[eventName]) item.HandleEvent(eventName, paramObjects, optionalValue);
        switch (eventName)
        {
            case BillingManager.Events.ProductShow.name:
                TrackShow(paramObjects);
                break;
            case OpenPopup.name:
                _lastOpenedPopup = CurrentPopup;
                if (IsShop(_lastOpenedPopup)) SendQuillEvent("iap_open_store");
                break;
            case PurchaseEvents.TryPurchaseEvent.name:
                SendPurchase("iap_buy", paramObjects);
                break;
            case PurchaseEvents.SuccessPurchasing.name:
                SendPurchase("iap_buy_ok", paramObjects, "tr_id", _lastTransactionId);
                if (paramObjects.TryGetValue(PurchaseEvents.Args.productName, out var product))
                    HintResourceChange(product, BaseResourceTracker.PURCHASE_GAP);
                break;
            case PurchaseEvents.FailurePurchasing.name:
                var error = Param(paramObjects, PurchaseEvents.FailurePurchasing.Args.message);
                SendPurchase("iap_buy_error", paramObjects, "error_text", error);
                break;
            case PurchaseEvents.CanceledPurchasing.name:
                SendPurchase("iap_buy_error", paramObjects, "error_text", "user cancelled purchase");
                break;
            case BoostEvents.BoostUsing.name:
                SendQuillEvent("boost_using", QuillmetricsEvents.Filtered(paramObjects));
                break;
            // A count that is no integer matches no case, and nothing is sent here. A count of 45
            // is sent as "0.45".
            case LevelProgress when int.TryParse(Param(paramObjects, "count"), out var count):
                Dictionary<string, object> progress = new() { ["progress"] = (count / 100f).ToString("f2", StringTools.culture) };
                // The event's own level is entered first, so SendQuillEvent does not replace it
                // with the player's present level.
                if (int.TryParse(Param(paramObjects, "levelName"), out var level))
                    progress[QuillmetricsEvents.Args.LevelNumber] = $"{level}";
                SendQuillEvent("game_progress_level", progress);
                break;
            case var _ when QuillmetricsEvents.IsPassedThrough(eventName):
                SendQuillEvent(eventName, QuillmetricsEvents.Filtered(paramObjects));
                break;
        }
    }

    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated) =>
        _lastTransactionId = Param(parameters, BillingManager.Events.SuccessPurchasing.Args.transactionId);

    /// <summary>Sends an event, or queues it until the tracker is ready. The level number is that of this moment.</summary>
    public void SendQuillEvent(string name, Dictionary<string, object>? args = null, bool withLevelNumber = true)
    {
        // TryAdd keeps a level number that the caller has already set. The entry is made before
        // queuing, which is why a delayed report still carries the level of the moment it was
        // made.
        if (withLevelNumber) (args ??= []).TryAdd(QuillmetricsEvents.Args.LevelNumber, LevelNumber!);
        if (_initialized) Client.Instance.SendEvent(name, args);
        else _waiting.Add(() => Client.Instance.SendEvent(name, args));
    }

    protected virtual QuillmetricsResourceTracker CreateResourceTracker(ResourceModel resourceModel) => new(this, resourceModel);

    /// <summary>
    /// Sets the flag only after the base routine has finished; GetReady waits for it.
    /// </summary>
    protected override IEnumerator DoTrackFG(string id)
    {
        yield return base.DoTrackFG(id);
        _fgReceived = true;
    }

    protected override IEnumerator StoreUserId(string? userId)
    {
        yield return base.StoreUserId(userId);
        // Goes straight to the client, without the waiting line or a level number. An empty id is
        // not reported.
        if (!string.IsNullOrEmpty(userId))
            Client.Instance.SendEvent("user_id_received", new Dictionary<string, object> { ["user_id"] = userId });
    }

    /// <summary>
    /// A missing popup gives null, which is not equal to true, so it does not count as a shop.
    /// </summary>
    static bool IsShop(IPopup? popup) => popup?.Name.Contains(ShopPopup, StringComparison.Ordinal) == true;

    IEnumerator GetReady()
    {
        // Waits at least one frame, then until either the base routine of DoTrackFG is done or the
        // lobby has been visited. While there is no scene loader, only the first can end the wait.
        do yield return null;
        while (!_fgReceived && Resolver.Find<SceneLoaderManager>()?.IsSceneVisited(SceneType.Lobby) != true);
        // The attribution id and the groups are set before the waiting reports are released, so
        // that the client has them when those are sent.
        if (Resolver.Find<IAttribution>() is { } attribution) Client.Instance.SetAppsFlyerId(attribution.Id);
        gameParameters.OnChanged += OnGameParametersChanged;
        // The event only tells of later changes, so the present parameters are applied by hand.
        OnGameParametersChanged();
        // Set before the release, so that a report made from now on is sent at once and not added
        // to the line being emptied.
        _initialized = true;
        _waiting.Release(static send => send());
    }

    void OnGameParametersChanged()
    {
        // Nothing is set while the parameters are not loaded; the subscription to OnChanged brings
        // another attempt.
        if (!gameParameters.IsLoaded) return;
        Dictionary<string, string> groups = [];
        if (Profile?.FocusGroupId is { } group and not "1") groups["focusGroup"] = group;
        var named = gameParameters.Data["quillMetrics"]["abProperties"];
        // A configured property named "focusGroup" would replace the value entered above.
        foreach (var key in named.GetKeys()) groups[key] = named.GetString(key, "");
        Client.Instance.SetAbProperties("VRN", groups);
    }

    void TrackShow(Dictionary<string, string> values)
    {
        // Without a known popup the show is neither reported nor remembered.
        if (KnownPopup is not { } popup) return;
        var product = Param(values, PurchaseEvents.Args.productName);
        // If a popup shows three products at 10.00, 10.02 and 10.05 seconds, the first is reported
        // and moves _nextOffer to 10.10, so the other two are only remembered. Shows in the shop
        // or without real currency do not start this gap.
        if (CheckRealCurrency(values) && !IsShop(popup) && Time.Real >= _nextOffer)
        {
            _nextOffer = Time.Real + OfferGap;
            SendQuillEvent("iap_offer", new()
            {
                ["type_offer"] = popup.Name, ["product"] = product, ["offer_name"] = GetOfferType(product, checkShop: false),
            });
        }
        // Runs after the report, which must use what was known before this show, and also for
        // products that were not reported, since a purchase may need their placement.
        _lastOfferTypeOfProduct[product] = GetOfferType(product, checkShop: true);
    }

    /// <summary>Where a product was offered: the place where it was first seen, or the shop once it was seen there.</summary>
    string GetOfferType(string productName, bool checkShop)
    {
        var popup = KnownPopup;
        if (checkShop && IsShop(popup)) return Store;
        // A product first shown in a popup "Sale" is stored as "Sale". Seen later in the shop it
        // becomes "store", and another show in "Sale" then keeps "store", because the known value
        // wins over the popup.
        if (_lastOfferTypeOfProduct.TryGetValue(productName, out var known))
            return checkShop && known.Contains(ShopPopup, StringComparison.Ordinal) ? Store : known;
        // For a product not seen before, the name of the popup's special offer comes before the
        // name of the popup itself.
        return (popup as IProviderOf<SpecialOfferModel?>)?.Get()?.name ?? popup?.Name ?? BaseResourceTracker.Unknown;
    }

    void SendPurchase(string name, Dictionary<string, string> values, string? key = null, string value = "")
    {
        // The switch stops only the purchase reports; offers and store openings are still sent.
        if (!sendPurchaseEvents || !CheckRealCurrency(values)) return;
        var (product, placement) = (Param(values, PurchaseEvents.Args.productName), Param(values, PurchaseEvents.Args.placement));
        // A placement given by the event wins; only an empty one is replaced by the place where
        // the product was offered.
        Dictionary<string, object> args = new()
        {
            ["placement"] = placement != "" ? placement : GetOfferType(product, checkShop: true), ["sku"] = product,
            ["cur"] = Param(values, PurchaseEvents.Args.currency), ["amt_cur"] = Param(values, PurchaseEvents.Args.price),
            ["product"] = product,
        };
        if (key != null) args[key] = value;
        SendQuillEvent(name, args, withLevelNumber: false);
    }
}

/// <summary>Treats this game's windows as popups too.</summary>
public sealed class SpindleQuillmetricsTracker : QuillmetricsTracker
{
    /// <summary>
    /// A top window that is no popup itself is wrapped, so that its object's name can serve as the
    /// popup name.
    /// </summary>
    protected override IPopup? CurrentPopup => Resolver.Find<IOpenPopupsRegistry>()?.TopWindow switch
    {
        IPopup popup => popup,
        Component window => new Window(window),
        _ => null,
    };

    sealed class Window(Component window) : IPopup
    {
        /// <summary>
        /// Evaluated at each reading. Once the window is off the name is empty, which makes
        /// KnownPopup turn to the current popup.
        /// </summary>
        public string Name => window.IsOn ? window.Object.Name : "";
    }
}
