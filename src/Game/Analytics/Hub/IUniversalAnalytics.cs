using Spindrift.Reports;

namespace Spindrift.Analytics;

/// <summary>What all trackers hear. Features rarely call it: every game event gets here by itself.</summary>
public interface IUniversalAnalytics : IResourceHints
{
    bool TrackingInProgress { get; }

    /// <summary>The map goes from tracker to tracker over the next frames, and they may add to it.</summary>
    /// <param name="analyticsList">None or empty: every tracker.</param>
    void TrackEvent(string eventName, Dictionary<string, string> paramValues, IReadOnlyList<Analytics>? analyticsList = null);

    void TrackEvent(string eventName, Dictionary<string, string> paramValues, Analytics analytic);

    /// <summary>Reports revenue. Nothing is granted or refused by it.</summary>
    void TrackPurchase(Dictionary<string, string> parameters, bool validated);
}

/// <summary>The services that a tracker may stand for.</summary>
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
