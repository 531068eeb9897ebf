/*
 * Tells each bound back end, through Category.Each, which service delivered a link and what it
 * contained; all of them receive the same dictionary object.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports that a link has opened the game.</summary>
public interface IDeepLinkAnalyticsService : IDeepLinkAnalytics;

public interface IDeepLinkAnalytics
{
    void SendDeepLinkReceived(string sourceServiceName, IReadOnlyDictionary<string, object> deepLink);
}

sealed class DeepLinkAnalyticsService : Category<IDeepLinkAnalytics>, IDeepLinkAnalyticsService
{
    public void SendDeepLinkReceived(string sourceServiceName, IReadOnlyDictionary<string, object> deepLink) =>
        Each(backEnd => backEnd.SendDeepLinkReceived(sourceServiceName, deepLink));
}
