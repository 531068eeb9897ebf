/*
 * Connects the Quillmetrics client to the SDK's event categories. The installer's base class
 * creates the service, and InstallCategories then registers report objects for it: ads and
 * mediation starts with the hub, the rest with the service locator. Level and screen reports build
 * named events and pass them to the service's SendEvent, where the base class filters them and
 * queues them until the start has succeeded. SendEventToService then hands them to the static
 * client. Level numbers and A/B properties go straight to that client, past both filter and queue.
 */
using static Spindrift.PublisherSdk.AdStep;

namespace Spindrift.PublisherSdk;

/// <summary>Installs the publisher's own analytics service. It receives nearly every event, and starts first.</summary>
public sealed class QuillmetricsInstaller : AbstractAnalyticsInstaller<QuillmetricsService>
{
    protected override void InstallCategories(QuillmetricsService service)
    {
        var (ads, levels) = (Hub.MediationAnalyticsService, Hub.GameEventsAnalyticsService);
        // These ten steps are shared by interstitials and rewarded videos; interstitials add
        // Needed, which makes eleven, while banners list only three. Show, FullyWatched, Closed
        // and Clicked are in none of these lists.
        AdStep[] ofVideos =
            [Requested, Loaded, LoadFailed, TryShow, ShowFailed, AutoClosed, ImpressionReceived, TryDestroy, Destroy, DestroyFailed];
        ads.AddMediationInitializationAnalytics(new MediationStartReports(service, MediationInitStep.Success, MediationInitStep.Fail));
        ads.AddAnalyticsAds(new AdReports(service, levels, Requested, LoadFailed, ImpressionReceived), AdType.Banner);
        ads.AddAnalyticsAds(new AdReports(service, levels, [.. ofVideos, Needed]), AdType.Interstitial);
        ads.AddAnalyticsAds(new AdReports(service, levels, ofVideos), AdType.RewardedVideo);
        Hub.CrossPromoAnalyticsService.AddCrossPromoAdsAnalytics(new CrossPromoBannerReports(service, steps: []), AdType.Banner);

        // Each of these two objects serves three categories below, so whatever state it holds is
        // common to all three.
        var (user, services) = (new QuillmetricsUser(service), new ServiceReports(service));
        // Bound under its own interface as well, so that callers can reach members which no
        // category offers, such as ForceSendEvents.
        ServiceLocator.Bind<IQuillmetrics>().FromInstance(service);
        Add<IGameEventsAnalytics>(new QuillGameEventsAnalytics(service));
        Add<IUserAnalytics>(user);
        Add<IUserIdAnalytics>(user);
        Add<IConversionAnalytics>(user);
        Add<IInAppPurchasesAnalytics>(new PurchaseReports(service));
        Add<IApplicationHealthAnalytics>(services);
        Add<IServiceResponseAnalytics>(services);
        Add<IRemoteConfigAnalytics>(services);
        Add<IDeepLinkAnalytics>(new DeepLinkReports(service));
        // The service implements this category itself, so it needs no report object in between.
        Add<IAbTestsAnalytics>(service);
    }
}

public sealed class QuillmetricsSettings
{
    public string ApiKey = "", ServerName = "EU1";
}

/// <summary>
/// The setters have their bodies here and the service does not repeat them, so they can be called
/// only through a reference of this interface type, not through a QuillmetricsService variable.
/// They act on the client at once, even while events still wait in the queue.
/// </summary>
public interface IQuillmetrics : IAnalytics
{
    void ForceSendEvents();

    void SetAppsFlyerId(string id) => Quillmetrics.Instance.SetAppsFlyerId(id);

    void SetGameLevelNumber(int level) => Quillmetrics.Instance.SetGameLevelNumber(level);

    void SetMinTimeBetweenSessionsMillis(long millis) => Quillmetrics.Instance.SetMinTimeBetweenSessionsMillis(millis);
}

public sealed class QuillmetricsService : AbstractAnalyticsService, IQuillmetrics, IAbTestsAnalytics
{
    public override string ServiceName => Quillmetrics.ServiceName;

    public override int Priority => 10;

    /// <summary>
    /// Log, server and privacy settings are given to the client before Init, so that it starts with
    /// them. Success is reported last, once Init has returned; if Init throws, that line is not
    /// reached and events go on waiting in the base class's queue.
    /// </summary>
    public override void Initialize(bool isTrackingEnabled)
    {
        base.Initialize(isTrackingEnabled);
        Orbisk.Logger.LogInfo("Initialize Quillmetrics");
        var (client, settings) = (Quillmetrics.Instance, Orbisk.Settings.QuillmetricsSettings);
        client.EnableLog(Orbisk.Settings.LoggingSettings.IsExternalSdkInfoLogEnabled);
        client.SetServer(settings.ServerName);
        client.SetPrivacyRestrictionCoppa(false);
        client.Init(settings.ApiKey);
        InvokeOnServiceInitialized(InitializationStatus.Success);
    }

    /// <summary>
    /// Concerns only what the client already holds. Events that still wait in the base class's
    /// queue are not flushed by it.
    /// </summary>
    public void ForceSendEvents()
    {
        Quillmetrics.Instance.ForceSendEvents();
        Orbisk.Logger.LogInfo(ServiceName + ": Force Send Events");
    }

    public void SetAbProperties(string remoteServiceAbbreviation, IReadOnlyDictionary<string, string>? properties) =>
        Quillmetrics.Instance.SetAbProperties(remoteServiceAbbreviation, properties);

    public void RemoveAbProperties() => Quillmetrics.Instance.RemoveAbProperties();

    /// <summary>
    /// The base class calls this only after the start and only for names that pass the filter. The
    /// flush comes last, so that a forced event is already with the client when it is asked to
    /// send.
    /// </summary>
    protected override void SendEventToService(string eventName, IReadOnlyDictionary<string, object>? properties, bool force)
    {
        Quillmetrics.Instance.SendEvent(eventName, properties);
        Orbisk.Logger.LogEvent(ServiceName, eventName, properties);
        if (force) ForceSendEvents();
    }
}

/// <summary>Reports levels and screens.</summary>
sealed class QuillGameEventsAnalytics(IQuillmetrics analytics) : LevelReports(analytics), IGameEventsAnalytics
{
    /// <summary>
    /// Typed as the interface because SetGameLevelNumber has its body there and cannot be called on
    /// the class.
    /// </summary>
    readonly IQuillmetrics _analytics = analytics;

    public void SendScreenShow(string screenName, int? levelNumber, IReadOnlyDictionary<string, object>? data) =>
        SendScreen(nameof(SendScreenShow), "screen_show", new() { ["screen"] = screenName }, levelNumber, data);

    public void SendScreenAction(string screenName, string screenActionName, int? levelNumber, IReadOnlyDictionary<string, object>? data) =>
        SendScreen(
            nameof(SendScreenAction), "screen_action", new() { ["screen"] = screenName, ["action"] = screenActionName }, levelNumber, data);

    /// <summary>
    /// The level is set before the event is sent, so that the client knows it when the event
    /// arrives. It reaches the client immediately, whereas the event may still be queued or
    /// filtered out.
    /// </summary>
    protected override void Send(string name, int level, string? levelId, IReadOnlyDictionary<string, object>? data)
    {
        _analytics.SetGameLevelNumber(level);
        base.Send(name, level, levelId, data);
    }

    /// <summary>
    /// Merges the caller's data into the new dictionary, so the caller's own stays unchanged.
    /// Screen and action win over equal keys in the data, and a given level is written last and
    /// replaces any "level_number" there. For example, action "open" and level 5 with data {
    /// action: "x", level_number: 3 } give "open" and 5.
    /// </summary>
    void SendScreen(string caller, string name, Dictionary<string, object> screen, int? level, IReadOnlyDictionary<string, object>? data)
    {
        // The "or" parts belong to the pattern, so the null test applies to all three screens. It
        // only warns: the event is still sent, without a level unless the data hold one.
        if (level is null && screen["screen"] is ScreenNamePresets.Game or ScreenNamePresets.Win or ScreenNamePresets.Lose)
            Orbisk.Logger.LogWarning($"{caller}: Please pass level argument for {screen["screen"]} screen!");
        if (data != null) CSharpUtility.Add(screen, data, overwrite: false);
        if (level is { } number) screen["level_number"] = number;
        _analytics.SendEvent(name, screen);
    }
}
