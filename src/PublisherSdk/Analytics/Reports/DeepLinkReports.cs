namespace Spindrift.PublisherSdk;

/// <summary>Reports the links that come through the attribution, and no others.</summary>
public sealed class DeepLinkReports(IAnalytics analytics) : IDeepLinkAnalytics
{
    public void SendDeepLinkReceived(string sourceServiceName, IReadOnlyDictionary<string, object> deepLink)
    {
        if ("appsflyer".Equals(sourceServiceName, StringComparison.OrdinalIgnoreCase))
            analytics.SendEvent("appsflyer_deeplink_received", LinkPrivacy.Masked(deepLink!));
    }
}
