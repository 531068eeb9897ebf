/*
 * Sends milestones and ad revenue to Firebase through the collector and tracks whether device
 * storage is allowed. Initialize reads the consent, then lets the collector prepare; Prepared
 * receives the outcome and announces success or failure. Once initialised, the service stores its
 * id and repeats this, after reading the consent again, whenever the consent changes. The
 * installer registers the adapters that turn levels and ad steps into events for this service.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Installs Firebase analytics, which receives milestones and ad revenue.</summary>
public sealed class FirebaseInstaller : AbstractAnalyticsInstaller<FirebaseAnalyticsService>
{
    protected override void InstallCategories(FirebaseAnalyticsService service)
    {
        var (settings, levels) = (Orbisk.Settings.FirebaseSettings, Hub.GameEventsAnalyticsService);
        ServiceLocator.Bind<IFirebaseAnalytics>().FromInstance(service);
        Add<IGameEventsAnalytics>(new LevelMilestones(service, levels, settings.Overrides.CurrentGameEventSettings));
        var (ads, watched, revenue) =
            (Hub.MediationAnalyticsService, new AdMilestones(service, settings.Overrides), new FirebaseAdRevenue(service, settings));
        // Milestones and revenue are registered for the same three types, so banner impressions
        // count towards revenue too.
        foreach (var type in (AdType[])[AdType.Banner, AdType.Interstitial, AdType.RewardedVideo])
        {
            ads.AddAnalyticsAds(watched, type);
            ads.AddAnalyticsAds(revenue, type);
        }
    }
}

public sealed class FirebaseSettings
{
    public readonly AnalyticsConstantsSettings Overrides = new();

    /// <summary>
    /// Leaves out the revenue of the <see cref="NetworksToFilter"/>: they report it to Firebase themselves, so it would count twice.
    /// </summary>
    public bool RevenueFilterEnabled;

    /// <summary>
    /// Entries are matched as parts of the network name, ignoring case, so "AdMob" also covers
    /// "admob bidding".
    /// </summary>
    public List<string> NetworksToFilter = ["AdMob", "Google Ad Manager"];
}

public interface IFirebaseAnalytics : IAnalytics
{
    /// <summary>Raised just before the service counts as initialised.</summary>
    event Action? OnFirebaseDependenciesReady;

    bool IsStoreAndAccessDeviceInfoAllowed { get; }

    /// <summary>Requests the analytics id. It is empty where no id may be kept.</summary>
    void RequestAnalyticsInstanceIdAsync(Action<string> callback);

    void SetUserProperty(string name, string value);
}

public sealed class FirebaseAnalyticsService : AbstractAnalyticsService, IFirebaseAnalytics
{
    public event Action? OnFirebaseDependenciesReady;

    public override string ServiceName => "Firebase";

    public bool IsStoreAndAccessDeviceInfoAllowed { get; private set; } = true;

    public override void Initialize(bool isTrackingEnabled)
    {
        base.Initialize(isTrackingEnabled);
        Orbisk.Logger.LogInfo("Initialize Firebase");
        // Runs before the preparation, so handlers of OnFirebaseDependenciesReady already see the
        // player's choice and not the initial true.
        ReadConsent();
        // Without a collector there is nothing to prepare, and the service counts as initialised
        // at once.
        if (Collector is { } collector) collector.Prepare(ServiceName, Prepared);
        else Prepared(null);
    }

    public void RequestAnalyticsInstanceIdAsync(Action<string> callback) => callback(Collector?.InstanceId(ServiceName) ?? "");

    public void SetUserProperty(string name, string value) => Collect("$set", new Dictionary<string, object> { [name] = value });

    /// <summary>
    /// The handler is never removed, so this must run once per service; a second run would handle
    /// each consent change twice.
    /// </summary>
    protected override void OnInitialized()
    {
        base.OnInitialized();
        TellId();
        Orbisk.ConsentChanged += () =>
        {
            ReadConsent();
            TellId();
        };
    }

    /// <summary>
    /// Builds a new dictionary and leaves the caller's untouched. Typed keeps an int 3 as it is,
    /// but turns a float 1.5 into the text "1.5", with a point in any culture, and null into empty
    /// text. Null properties stay null.
    /// </summary>
    protected override void SendEventToService(string eventName, IReadOnlyDictionary<string, object>? properties, bool force) =>
        Collect(eventName, properties?.ToDictionary(static pair => pair.Key, static pair => Typed(pair.Value)));

    /// <summary>Converts a value to what Firebase accepts: whole numbers, doubles and texts.</summary>
    static object Typed(object? value) =>
        value is int or long or double ? value : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Stores the current Firebase id. An empty one replaces an id that may no longer be kept.</summary>
    void TellId() => RequestAnalyticsInstanceIdAsync(static id => Orbisk.ServiceLocator.Resolve<UserInfo>()?.SetFirebaseID(id.Trim()));

    /// <summary>
    /// A null fault means that the preparation succeeded; any other text is logged and leads to the
    /// Failed status.
    /// </summary>
    void Prepared(string? fault)
    {
        if (fault is null)
        {
            Events.Tell(OnFirebaseDependenciesReady);
        }
        else
        {
            ReadConsent();
            Orbisk.Logger.LogError("Could not resolve all Firebase dependencies: " + fault);
        }
        InvokeOnServiceInitialized(fault is null ? InitializationStatus.Success : InitializationStatus.Failed);
    }

    void ReadConsent()
    {
        // When the cached value says that the rules do not apply, the text is treated as empty and
        // access is allowed without parsing. Otherwise a stored string is parsed and its answer
        // for purpose 1 decides.
        var text = AppUtility.GetCachedIntValue(Tcf.AppliesKey) == 0 ? "" : AppUtility.GetCachedStringValue(Tcf.StringKey);
        var allows = text == "" ? true : Tcf.Allows(text, purpose: 1);
        if (allows is null) Orbisk.Logger.LogError("Failed to parse tcf string: " + text);
        IsStoreAndAccessDeviceInfoAllowed = allows ?? true;
        // Recorded on every read, so a crash report shows the choice that was in force.
        Crashlytics.SetCustomKey("StoreAndAccessDeviceInfoAllowed", IsStoreAndAccessDeviceInfoAllowed.ToString());
    }
}

/// <summary>
/// Reports a paid impression under two names. The custom event is sent for every impression, while
/// the standard one obeys the revenue filter, so the custom event keeps the full revenue even when
/// a network is filtered.
/// </summary>
sealed class FirebaseAdRevenue(IAnalytics analytics, FirebaseSettings settings) : IMediationAdsAnalytics
{
    public void SendAd(AdStep step, IAdActionParams ad)
    {
        // Other steps carry no revenue to report, and a record without the mediation interface
        // lacks the format and revenue needed below.
        if (step != AdStep.ImpressionReceived || ad is not IMediationAdActionParams paid) return;
        Dictionary<string, object> parameters = new()
        {
            ["ad_platform"] = ad.MediationName, ["ad_source"] = ad.AdNetworkName, ["ad_unit_name"] = ad.AdTypeName,
            ["ad_format"] = paid.AdFormatName, ["placement"] = ad.Placement, ["currency"] = "USD", ["value"] = paid.Revenue,
        };
        analytics.SendEvent("custom_ad_impression", parameters);
        if (!settings.RevenueFilterEnabled || !settings.NetworksToFilter.Exists(IsSource)) analytics.SendEvent("ad_impression", parameters);

        bool IsSource(string network) => ad.AdNetworkName.Contains(network, StringComparison.OrdinalIgnoreCase);
    }
}
