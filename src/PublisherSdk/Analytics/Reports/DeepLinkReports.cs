namespace Spindrift.PublisherSdk;

/// <summary>Reports deep links that come through the attribution service, and no others.</summary>
public sealed class DeepLinkReports(IAnalytics analytics) : IDeepLinkAnalytics
{
    public void SendDeepLinkReceived(string sourceServiceName, IReadOnlyDictionary<string, object> deepLink)
    {
        if ("appsflyer".Equals(sourceServiceName, StringComparison.OrdinalIgnoreCase))
            analytics.SendEvent("appsflyer_deeplink_received", LinkPrivacy.Masked(deepLink!));
    }
}
