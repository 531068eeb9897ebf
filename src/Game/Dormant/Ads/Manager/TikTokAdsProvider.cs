/*
 * Answers each request at once with a failure that carries the location and this network's name,
 * so the callback has already run when the call returns; without a callback nothing happens.
 */
using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Placeholder for a network whose library is not part of this build.</summary>
public sealed class TikTokAdsProvider : DisabledAdsProvider
{
    public const string NETWORK = "tiktok";

    public string rewardedAdUnitId = "", interstitialAdUnitId = "";

    public int reloadAfterErrorSeconds = 30;

    public override void ShowAds(string location, Action<AdShowResult>? callback) =>
        callback?.Invoke(AdShowResult.Failure(location, "TikTok ads require TIKTOK_RUNTIME", NETWORK));

    public override void ShowRewardedAds(string location, Action<AdShowResult>? callback) => ShowAds(location, callback);
}
