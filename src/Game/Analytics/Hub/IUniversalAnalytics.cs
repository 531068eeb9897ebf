namespace Spindrift.Analytics;

/// <summary>Sends events to all trackers. Features rarely need it, since every game event is passed on automatically.</summary>
public interface IUniversalAnalytics : IResourceHints
{
    bool TrackingInProgress { get; }

    /// <summary>Reports an event. The trackers get the same map one after the other, over the next frames, and may add to it.</summary>
    /// <param name="analyticsList">The trackers to use; null or empty for all.</param>
    void TrackEvent(string eventName, Dictionary<string, string> paramValues, IReadOnlyList<Analytics>? analyticsList = null);

    void TrackEvent(string eventName, Dictionary<string, string> paramValues, Analytics analytic);

    /// <summary>Reports revenue. This has no effect on what the player gets.</summary>
    void TrackPurchase(Dictionary<string, string> parameters, bool validated);
}

/// <summary>The analytics services. Each tracker is for one of them.</summary>
public enum Analytics
{
    Google = 0,
    Mixpanel = 1,
    Flurry = 2,
    PlinthAnalytics = 3,
    AppsFlyer = 4,
    Adjust = 5,
    GameAnalytics = 6,
    ServerApi = 7,
    ServerApiV2 = 8,
    Tune = 9,
    Facebook = 10,
    AppLovin = 11,
    Firebase = 12,
    AppMetrica = 13,
    Orbisk = 14,
    Tenjin = 15,
    Quillmetrics = 16,
    Other = 17,
}
