namespace Spindrift.PublisherSdk;

/// <summary>A bidder that is asked for a bid before each load of an ad.</summary>
public interface IAppLovinCustomAdapter
{
    /// <summary>Asks for a bid, and ends when the answer is there.</summary>
    IEnumerator RequestAd(AdType type, string adUnitId);
}

/// <summary>A stand-in that answers after a moment without asking anyone.</summary>
sealed class DummyAmazonAdsAdapter : IAppLovinCustomAdapter
{
    const float ResponseDelay = 0.15f;

    public IEnumerator RequestAd(AdType type, string adUnitId) => PlinthCoroutinesUtility.CallMethodWithDelay(
        ResponseDelay, () => Orbisk.Logger.LogInfo($"AmazonAdsAdapter: {type}: Request succeed."));
}

/// <summary>Placeholder for a network whose library is not part of this build.</summary>
static class FacebookAdsAdapterWrapper
{
    internal static void Initialize() => Orbisk.Logger.LogInfo("Enable Facebook Audience Network LDU");
}
