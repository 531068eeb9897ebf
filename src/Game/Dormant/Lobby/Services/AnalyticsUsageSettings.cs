namespace Spindrift.Dormant;

/// <summary>Which services of analytics a build names. It switches none of them.</summary>
public sealed class AnalyticsUsageSettings
{
    public bool UseGoogleAnalytics, UsePlinthAnalytics, UseAppsFlyer, ServerApiAnalytics, GameAnalytics;
}
