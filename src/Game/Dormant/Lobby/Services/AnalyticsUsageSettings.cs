namespace Spindrift.Dormant;

/// <summary>Analytics services listed for a build. These settings do not switch them on or off.</summary>
public sealed class AnalyticsUsageSettings
{
    public bool UseGoogleAnalytics, UsePlinthAnalytics, UseAppsFlyer, ServerApiAnalytics, GameAnalytics;
}
