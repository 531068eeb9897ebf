/*
 * Answers each show within the call itself and through the callback alone, so no opened or closed
 * event follows.
 */
namespace Spindrift.Ads;

/// <summary>A provider without ads: none is ever ready, and every show is refused at once.</summary>
public class DisabledAdsProvider : BaseAdvertisementProvider
{
    public const string Name = "Disabled";

    public override bool IsShowing => false;

    public override bool IsAdsReady(string location) => false;

    public override bool IsRewardedAdsReady(string location) => false;

    public override void ShowAds(string location, Action<AdShowResult>? callback) =>
        callback?.Invoke(new(location, AdsResult.Failed, FAKE_AD_NETWORK));

    /// <summary>
    /// Reports Skipped where an interstitial reports Failed. Neither is Finished, the result with
    /// which OrbiskAdsProvider confirms a reward.
    /// </summary>
    public override void ShowRewardedAds(string location, Action<AdShowResult>? callback) =>
        callback?.Invoke(new(location, AdsResult.Skipped, FAKE_AD_NETWORK));

    protected override void DoInitialize() { }

    protected override void DoDeinitialize() { }
}
