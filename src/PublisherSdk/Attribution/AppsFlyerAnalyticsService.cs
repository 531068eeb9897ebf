/*
 * Drives the attribution SDK behind IAttribution in two stages. AppsFlyerInstaller calls
 * PreInitialize, which hands over the keys, and Initialize later passes on the consent and starts
 * the SDK. From then on WatchId polls for the SDK's id and gives it to UserInfo, whose event
 * carries it to the user analytics. Events sent through the base class end in SendEventToService,
 * which turns their values into text.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Starts the attribution service, gives it the player's consent, and passes events on to it. It is ready at once.</summary>
public sealed class AppsFlyerAnalyticsService : AbstractAnalyticsService
{
    public const string Name = "AppsFlyer";

    /// <summary>How often to ask for the id, in real seconds.</summary>
    const float LookForIdEvery = 30;

    public override string ServiceName => Name;

    internal IAttribution Attribution { get; } = Resolver.Need<IAttribution>();

    static AppsFlyerSettings Settings => Orbisk.Settings.AppsFlyerSettings;

    public string GetUserId() => Attribution.Id;

    public void SendAdRevenue(AdRevenueData data, IReadOnlyDictionary<string, string>? additionalData = null) =>
        Attribution.LogAdRevenue(data, additionalData);

    public override void Initialize(bool isTrackingEnabled)
    {
        base.Initialize(isTrackingEnabled);
        Orbisk.Logger.LogInfo("[AppsFlyer] Initialize AppsFlyer (StartSdk)");
        // The consent goes in before Start, so that the SDK does not start without it; the
        // subscription then covers later changes.
        HandOverConsent();
        Orbisk.ConsentChanged += HandOverConsent;
        Attribution.Start();
        if (Settings.IsPurchaseConnectorEnabled) StartPurchaseConnector();
        InvokeOnServiceInitialized(InitializationStatus.Success);
        Orbisk.Runner.Run(WatchId());
    }

    internal void PreInitialize()
    {
        Orbisk.Logger.LogInfo("[AppsFlyer] PreInitialize AppsFlyer");
        if (Settings.IsInitializationAnalyticsActive)
        {
            // Subscribed before Init, so that no answer can come before there is a handler for it.
            Attribution.RequestResponse += static (code, words) =>
                Orbisk.ServiceLocator.Resolve<IServiceResponseAnalyticsService>()?.SendResponseFromService(Name, "Start", code, words);
        }
        Attribution.Init(Settings.DevKey, Settings.IosAppId, Orbisk.Settings.LoggingSettings.IsExternalSdkInfoLogEnabled);
    }

    protected override void SendEventToService(string eventName, IReadOnlyDictionary<string, object>? properties, bool force)
    {
        Dictionary<string, string> texts = [];
        // The invariant culture keeps numbers the same on every device: 1.5 is sent as "1.5" even
        // where a comma is usual. Missing properties give an empty set, and a null value gives
        // empty text.
        foreach (var (key, value) in properties ?? new Dictionary<string, object>())
            texts[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        Attribution.SendEvent(eventName, texts);
        Orbisk.Logger.LogEvent(Name, eventName, texts);
    }

    void HandOverConsent()
    {
        Attribution.SetConsent(Orbisk.Consent);
        // Looks at the id at once after a change of consent, instead of waiting up to 30 seconds
        // for the next round of WatchId.
        if (IsInitialized) TellId();
    }

    void StartPurchaseConnector()
    {
        // The debug flag decides only when no provider is set; a provider that answers false is
        // obeyed in a debug build too.
        var isSandbox = Settings.IsSandboxProvider?.Invoke() ?? OrbiskDebug.IsDebug;
        Orbisk.Logger.LogInfo($"AppsFlyer.PurchaseConnector sandbox: {isSandbox}");
        Orbisk.Logger.LogInfo("AppsFlyer.PurchaseConnector Start.");
        Attribution.StartObservingTransactions(isSandbox);
    }

    /// <summary>
    /// May be called as often as needed, since UserInfo ignores an id equal to the one it holds.
    /// </summary>
    void TellId() => Orbisk.ServiceLocator.Resolve<UserInfo>()?.SetAppsFlyerID(GetUserId());

    IEnumerator WatchId()
    {
        while (true)
        {
            TellId();
            // Yields once per frame until the time is due, measured on the real clock.
            for (var due = Time.Real + LookForIdEvery; Time.Real < due;) yield return null;
        }
    }
}
