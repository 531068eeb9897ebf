/*
 * Connects the game with the attribution service in both directions. Outwards, Track and
 * TrackPurchase turn wins, additional events and purchases into service events, which go through
 * the filtering proxy that Initialize creates, so Initialize must run before them. Inwards,
 * attribution text arrives by service callback or as a raw game event, and TrackAttribution
 * translates it into one game event. The id stored by DoTrackFG is shared state that is attached
 * to later level and purchase events.
 */
using Paid = Spindrift.Shop.BillingManager.Events.SuccessPurchasing;

namespace Spindrift.Analytics;

/// <summary>Reports the player's progress to the attribution service, and tells the game where the player came from.</summary>
public sealed class AppsFlyerAnalyticsTracker : BaseAnalyticsTracker
{
    /// <summary>
    /// The raw event comes in with JSON under "data"; the other goes out with the translated
    /// arguments.
    /// </summary>
    public const string AttributionEvent = "Adjust.Attribution", RawAttributionEvent = "AF.Attribution.Raw";

    const string POVERTY_EVENT = "poor_at_level_", NON_POVERTY_EVENT = "not_poor_at_level_", Prefix = "AppsFlyerAnalyticsTracker::";
    const int POVERTY_TRESHOLD = 900;

    /// <summary>Arguments of the game event and the service's fields for each. The first field with a value is used.</summary>
    static readonly (string Argument, string[] Fields)[] s_attribution =
    [
        ("tracker_name", ["af_status"]), ("network", ["media_source"]), ("campaign", ["campaign"]),
        ("adgroup", ["af_adset", "adset", "adset_id", "af_adset_id"]), ("creative", ["af_ad", "af_ad_id", "adgroup_id", "af_adgroup_id"]),
    ];

    /// <summary>
    /// With initializedElsewhere set, Initialize neither starts the service nor subscribes to it,
    /// so attribution must come in through RawAttributionEvent or a direct call of the public
    /// callbacks.
    /// </summary>
    public bool initializedElsewhere, trackPurchases = true;
    public string devKey = "", appID = "", googlePlayPublicKey = "";

    /// <summary>
    /// Null until Initialize has run.
    /// </summary>
    IAppsFlyerProxy _proxy = null!;
    /// <summary>
    /// Set by DoTrackFG once the base step is done; events sent before that carry the initial
    /// value.
    /// </summary>
    string _currentFGID = "";

    public override Analytics TypeAnalytics => Analytics.AppsFlyer;

    /// <summary>
    /// Looked up anew at each use and null if no service is registered, hence the null checks at
    /// the calls.
    /// </summary>
    static IAttribution? Service => Resolver.Find<IAttribution>();

    public override bool Takes(string eventName) =>
        eventName is WinScenarioEvents.Win.name or RawAttributionEvent || IsAdditionalInterestingEvent(eventName);

    public override void Initialize()
    {
        if (!initializedElsewhere && Service is { } service)
        {
            // The handlers are attached before Init and Start so that an early answer is not
            // missed, and consent is passed on before Start so that the service doesn't begin
            // without it.
            service.ConversionDataSuccess += onConversionDataSuccess;
            service.ConversionDataFail += onConversionDataFail;
            service.Init(devKey, appID, isDebug: !IsRelease);
            service.SetConsent(PublisherSdk.Orbisk.Consent);
            PublisherSdk.Orbisk.ConsentChanged += () => service.SetConsent(PublisherSdk.Orbisk.Consent);
            service.Start();
        }
        base.Initialize();
        _proxy = Services.Add<IAppsFlyerProxy>(new AppsFlyerFilterProxy(gameParameters));
    }

    public override void Track(string eventName, Dictionary<string, string> paramObjects, int optionalValue)
    {
        // The first match wins: a completed level is reported by TrackLevel even if its event is
        // also listed as an additional one.
        if (CheckLevelCompletion(eventName, paramObjects, out var level)) TrackLevel(level, paramObjects);
        else if (IsAdditionalInterestingEvent(eventName)) _proxy.SendEvent(eventName);
        else if (eventName == RawAttributionEvent) TrackAttribution(Param(paramObjects, "data"));
    }

    public override void TrackPurchase(Dictionary<string, string> parameters, bool validated)
    {
        // Without a readable price nothing is reported, neither for validation nor as af_purchase.
        if (!trackPurchases || !StringTools.TryExtractFloat(Param(parameters, Paid.Args.realPriceValue), out var price)) return;
        // Once the receipt is handed over, af_purchase must not follow, or the revenue would be
        // counted twice.
        if (TryValidate(parameters)) return;
        _proxy.SendEvent("af_purchase", new()
        {
            ["af_revenue"] = price.ToString(StringTools.culture), ["af_currency"] = Param(parameters, Paid.Args.realPriceCurrency),
            ["af_quantity"] = "1", ["af_content_id"] = Param(parameters, Paid.Args.productId), ["af_param_1"] = _currentFGID,
        });
    }

    public void onConversionDataSuccess(string conversionData) => TrackAttribution(conversionData);

    public void onAppOpenAttribution(string attributionData) => TrackAttribution(attributionData);

    public void onConversionDataFail(string error) => DebugConsole.Log($"{nameof(onConversionDataFail)}: {error}");

    public void onAppOpenAttributionFailure(string error) => DebugConsole.Log($"{nameof(onAppOpenAttributionFailure)}: {error}");

    protected override IEnumerator StoreUserId(string? userId)
    {
        yield return base.StoreUserId(userId);
        if (!string.IsNullOrEmpty(userId)) Service?.SetCustomerUserId(userId);
    }

    protected override IEnumerator DoTrackFG(string id)
    {
        yield return base.DoTrackFG(id);
        if (string.IsNullOrEmpty(id)) yield break;
        _currentFGID = id;
        // The id is set on the service before the event below is sent, so that this event already
        // goes out with it.
        Service?.SetAdditionalData(new Dictionary<string, string> { ["af_sub1"] = id, ["af_param1"] = id, ["fg"] = id });
        _proxy.SendEvent("fg" + id);
    }

    void TrackLevel(int level, Dictionary<string, string> values)
    {
        // The tutorial event is sent in addition to af_level_achieved for the same level, not
        // instead of it.
        if (level == TUTORIAL_COMPLETE_LEVEL_NUMBER)
            _proxy.SendEvent("af_tutorial_completion", new() { ["af_success"] = "true", ["af_param_1"] = _currentFGID });
        _proxy.SendEvent("af_level_achieved", new() { ["af_level"] = $"{level}", ["af_param_1"] = _currentFGID });
        // The name carries the next level, the one the player now faces. Winning level 9 with 899
        // gold sends poor_at_level_10, with 900 gold not_poor_at_level_10. If the gold value is
        // missing or not a whole number, neither is sent.
        if (level is 9 or 19 or 29 or 39 && long.TryParse(Param(values, "resource.gold"), out var gold))
            _proxy.SendEvent((gold < POVERTY_TRESHOLD ? POVERTY_EVENT : NON_POVERTY_EVENT) + (level + 1));
    }

    /// <summary>
    /// Passes the receipt to the service and returns whether that was possible. The service then reports the revenue itself.
    /// </summary>
    bool TryValidate(Dictionary<string, string> purchase)
    {
        // Validation needs the key, a release build and the Google Play store. Otherwise false
        // makes TrackPurchase send the plain af_purchase event.
        if (googlePlayPublicKey == "" || !IsRelease || CustomBuildSettings.Instance.androidStore != AndroidStore.GooglePlay) return false;
        try
        {
            // A receipt without a signed purchase, like one that raises FormatException, returns
            // false, so the purchase is still reported by the plain event.
            if (SignedPurchase.Of(Param(purchase, Paid.Args.reciept)) is not { } signed) return false;
            Service?.ValidateAndSendInAppPurchase(
                googlePlayPublicKey, signed.Signature, signed.Json, Param(purchase, Paid.Args.realPriceValue),
                Param(purchase, Paid.Args.realPriceCurrency));
            return true;
        }
        catch (FormatException e)
        {
            Log.Exception(e, this);
            return false;
        }
    }

    /// <summary>Reports the attribution as a game event. The text is not logged, since it may contain the link that was followed.</summary>
    void TrackAttribution(string json)
    {
        DebugConsole.Log(Prefix + "TrackAttribution");
        // Data may be null, for instance when the text can't be read as an object. The game event
        // is then still sent, only without these arguments.
        var (data, args) = (StrictJson.ReadObject(json), new GameEventsArgs(this));
        // The order of the fields is their priority. For adgroup, an empty af_adset and an adset
        // of "x" give "x"; if no field has text, the argument is left unset.
        foreach (var (argument, fields) in s_attribution)
            if (fields.Select(field => data?.TextAt(field)).FirstOrDefault(static text => text is { Length: > 0 }) is { } value)
                args.SetArg(argument, value);
        // Attribution can arrive before the analytics module is ready, so the event is sent from a
        // coroutine that checks once a frame until the module is initialized.
        Run(Tell());

        IEnumerator Tell()
        {
            DebugConsole.Log(Prefix + "AttributionChangedCallback waiting");
            while (Resolver.Find<UniversalAnalyticsModule>() is not { Initialized: true }) yield return null;
            DebugConsole.Log(Prefix + "AttributionChangedCallback sent to server");
            Resolver.Need<IGameEventObserverble>().Notify(AttributionEvent, args, doNotNotifyMyself: true);
        }
    }
}
