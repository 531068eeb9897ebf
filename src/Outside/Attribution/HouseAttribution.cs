/*
 * Answers attribution calls inside the game and passes measurements to the event collector.
 * SetConsent supplies the permissions that later calls check, so until it runs nothing is reported
 * and no id is kept. Start subscribes to app links and starts the wait for the conversion data,
 * which TellOrigin announces as soon as both the wait is over and measuring is allowed, whichever
 * comes last. The methods that report events all go through Report, which holds the consent check,
 * while links go through Follow, which has none.
 */
using System.Web;
using Spindrift.Core;
using Spindrift.Engine;
using Spindrift.Gameplay;

namespace Spindrift.Outside;

/// <summary>
/// Stands in for an attribution service. Every install counts as organic, and reported events go to the event collector. It keeps an id
/// only with consent to storage, and measures and reports only with consent to that. Links work regardless.
/// </summary>
public sealed class HouseAttribution : IAttribution
{
    public const string IdKey = "attributionId", KnownKey = "attributionKnown";

    /// <summary>Real seconds until the conversion data arrive.</summary>
    public const float AnswerSeconds = 1;

    const string Service = "AppsFlyer";

    Consent _consent;
    /// <summary>
    /// True from the end of the wait in Start until TellOrigin has answered. It stays true while
    /// consent is missing, so a later SetConsent can still release the answer.
    /// </summary>
    bool _isAnswerDue;

    public event Action<string>? ConversionDataSuccess, CrossPromoLinkGenerated;

    public event Action<AttributedLink>? DeepLinkReceived;

    public event Action<int, string>? RequestResponse;

    // This service never fails and offers no invitations, so these events are never raised.
    public event Action<string>? ConversionDataFail { add { } remove { } }

    public event Action<string>? InviteLinkGenerated { add { } remove { } }

    public event Action<string>? InviteLinkGeneratedFailure { add { } remove { } }

    /// <summary>
    /// Creates the id on the first read with consent to storage and returns the stored one
    /// afterwards. Without that consent it is empty and nothing is written.
    /// </summary>
    public string Id
    {
        get
        {
            if ((_consent & Consent.Storage) == 0) return "";
            if (!Preferences.Has(IdKey)) Preferences.Set(IdKey, DeviceIDHelper.GetInternal());
            return Preferences.GetText(IdKey);
        }
    }

    bool MayMeasure => _consent.HasFlag(Consent.AdMeasurement);

    public void Init(string devKey, string appId, bool isDebug) { }

    /// <summary>
    /// Withdrawing storage deletes both keys at once. An answer held back for lack of consent is
    /// tried again in a later frame; if two calls schedule it twice, the second TellOrigin finds
    /// the flag cleared and does nothing.
    /// </summary>
    public void SetConsent(Consent given)
    {
        _consent = given;
        if (!given.HasFlag(Consent.Storage))
            foreach (var key in (string[])[IdKey, KnownKey]) Preferences.Delete(key);
        if (_isAnswerDue) Later(0, TellOrigin);
    }

    /// <summary>
    /// Each call subscribes to the links and starts a wait of its own, so call it once. The opening
    /// link is followed in a later frame, which lets the caller attach its handlers right after
    /// Start.
    /// </summary>
    public void Start()
    {
        if (Resolver.Find<IAppLinks>() is { } links)
        {
            links.Activated += Follow;
            if (links.Opening is { Length: > 0 } link) Later(0, () => Follow(link));
        }
        Later(AnswerSeconds, () =>
        {
            _isAnswerDue = true;
            TellOrigin();
        });
    }

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => Report(name, [], values);

    public void LogAdRevenue(AdRevenueData revenue, IReadOnlyDictionary<string, string>? additional = null) => Report("af_ad_revenue", new()
    {
        ["monetization_network"] = revenue.MonetizationNetwork, ["mediation_network"] = revenue.MediationNetwork.ToString(),
        ["af_currency"] = revenue.CurrencyIso4217Code, ["af_revenue"] = revenue.EventRevenue,
    }, additional);

    public void RecordCrossPromoteImpression(string appId, string campaign, IReadOnlyDictionary<string, string> parameters) =>
        Report("af_cross_promotion_impression", new() { ["af_appid"] = appId, ["af_campaign"] = campaign }, parameters);

    /// <summary>
    /// Only the report depends on consent: the store page opens either way. The id is escaped
    /// because it becomes part of the page's query, and the link is announced after this method has
    /// returned.
    /// </summary>
    public void AttributeAndOpenStore(string appId, string campaign, IReadOnlyDictionary<string, string> parameters)
    {
        Report("af_cross_promotion", new() { ["af_appid"] = appId, ["af_campaign"] = campaign }, parameters);
        var page = $"{StudioPages.Store}?id={Uri.EscapeDataString(appId)}";
        Game.Current.Devices.Machine.OpenAddress(page);
        Later(0, () => Events.Tell(CrossPromoLinkGenerated, page));
    }

    /// <summary>Reports the purchase without its token, which proves the purchase and must not reach a file.</summary>
    public void ValidateAndSendInAppPurchase(bool isSubscription, string purchaseToken, string productId) =>
        Report("af_purchase", new() { ["af_content_id"] = productId, ["is_subscription"] = isSubscription });

    /// <summary>
    /// Only price and currency enter the event; the key, signature and purchase data stay out of
    /// it.
    /// </summary>
    public void ValidateAndSendInAppPurchase(string publicKey, string signature, string purchaseData, string price, string currency) =>
        Report("af_purchase", new() { ["af_revenue"] = price, ["af_currency"] = currency });

    public void SetCustomerUserId(string id) => Report(nameof(SetCustomerUserId), new() { ["user_id"] = id });

    public void SetAdditionalData(IReadOnlyDictionary<string, string> data) => Report(nameof(SetAdditionalData), [], data);

    /// <summary>
    /// The store must already be registered, since it is looked up only now and without it nothing
    /// is observed. Failed orders and products without metadata are not reported.
    /// </summary>
    public void StartObservingTransactions(bool isSandbox)
    {
        if (Resolver.Find<IPurchasingPackage>() is not IStoreController store) return;
        store.PurchaseConfirmed += order =>
        {
            if (order is FailedOrder || order.Product is not { Metadata: { } told } product) return;
            Report("af_purchase", new()
            {
                ["af_content_id"] = product.Definition.StoreSpecificId, ["af_revenue"] = told.Price,
                ["af_currency"] = told.IsoCurrencyCode, ["is_sandbox"] = isSandbox,
            });
        };
    }

    /// <summary>Calls back after a delay, in the next frame at the earliest.</summary>
    static void Later(float seconds, Action what) => CoroutineRunner.ImmortalInstance?.DelayedCall(what, seconds, ignoreTimeScale: true);

    void TellOrigin()
    {
        if (!_isAnswerDue || !MayMeasure) return;
        _isAnswerDue = false;
        // Must be read before the key is set in the next line, or no launch would count as the
        // first. Without consent to storage the key is not written, so the launch after it counts
        // as first again.
        var isFirst = !Preferences.Has(KnownKey);
        if (_consent.HasFlag(Consent.Storage)) Preferences.Set(KnownKey, 1);
        Events.Tell(RequestResponse, 200, "");
        Events.Tell(ConversionDataSuccess, $$"""{"af_status":"Organic","is_first_launch":{{(isFirst ? "true" : "false")}}}""");
    }

    /// <summary>Opens a link. If it has no "deep_link_value", its host and path are used.</summary>
    void Follow(string link)
    {
        if (!Uri.IsWellFormedUriString(link, UriKind.Absolute))
        {
            Events.Tell(DeepLinkReceived, new AttributedLink(DeepLinkStatus.NOT_FOUND));
            return;
        }
        var uri = new Uri(link);
        var query = HttpUtility.ParseQueryString(uri.Query);
        var values = new Dictionary<string, object?> { ["deep_link_value"] = (uri.Host + uri.LocalPath).Trim('/') };
        // Runs after the default is set, so a "deep_link_value" in the query replaces it. A query
        // part without "=" has a null key, which OfType drops. "link" is set last, so the query
        // cannot replace the full address.
        foreach (var key in query.AllKeys.OfType<string>()) values[key] = query[key];
        values["link"] = link;
        Events.Tell(DeepLinkReceived, new AttributedLink(DeepLinkStatus.FOUND, values));
    }

    /// <summary>
    /// Entries of "more" replace those in "values" with the same key. The dictionary is changed in
    /// place, so callers pass a fresh one.
    /// </summary>
    void Report(string name, Dictionary<string, object> values, IReadOnlyDictionary<string, string>? more = null)
    {
        if (!MayMeasure) return;
        foreach (var (key, value) in more ?? new Dictionary<string, string>()) values[key] = value;
        Resolver.Find<IEventCollector>()?.Collect(Service, name, values);
    }
}
