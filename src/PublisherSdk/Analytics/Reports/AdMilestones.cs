namespace Spindrift.PublisherSdk;

/// <summary>Reports the player's n-th watched ad of a type as an event with its own name for each n.</summary>
public sealed class AdMilestones(IAnalytics analytics, AnalyticsConstantsSettings overrides) : IMediationAdsAnalytics
{
    public const string RewardedEventName = "af_ad_reward", InterstitialEventName = "af_ad_interstitial";

    public void SendAd(AdStep step, IAdActionParams ad)
    {
        if (step != AdStep.FullyWatched) return;
        if (ad.AdType is not (AdType.RewardedVideo or AdType.Interstitial))
            Orbisk.Logger.LogWarning($"{analytics.ServiceName}MediationAdsAnalytics: Not supported AdType ({ad.AdType})");
        else if (overrides.IsShouldNotify(ad.ShowInLifetimeCount, ad.AdType))
            analytics.SendEvent((ad.AdType == AdType.Interstitial ? InterstitialEventName : RewardedEventName) + ad.ShowInLifetimeCount);
    }
}
