namespace Spindrift.PublisherSdk;

/// <summary>Somebody who is asked for a bid before each load.</summary>
public interface IAppLovinCustomAdapter
{
    /// <summary>Ends when the answer is in.</summary>
    IEnumerator RequestAd(AdType type, string adUnitId);
}

/// <summary>Answers after a moment, and asks nobody.</summary>
sealed class DummyAmazonAdsAdapter : IAppLovinCustomAdapter
{
    const float ResponseDelay = 0.15f;

    public IEnumerator RequestAd(AdType type, string adUnitId) => PlinthCoroutinesUtility.CallMethodWithDelay(
        ResponseDelay, () => Orbisk.Logger.LogInfo($"AmazonAdsAdapter: {type}: Request succeed."));
}

/// <summary>Keeps the place of a network whose library this build does not have.</summary>
static class FacebookAdsAdapterWrapper
{
    internal static void Initialize() => Orbisk.Logger.LogInfo("Enable Facebook Audience Network LDU");
}
