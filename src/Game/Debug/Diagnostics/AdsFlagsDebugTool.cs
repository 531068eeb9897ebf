/*
 * Prints each flag as a coloured TRUE or FALSE, and rewrites the text when a watched value
 * changes. The tuple in Init has to name the same flags as Show, or a change in a missing one
 * would not refresh the text. Without an AdvertisementManager the text is never filled in.
 */
using Spindrift.Ads;

namespace Spindrift.DebugTools;

/// <summary>Shows the settings that decide whether ads appear.</summary>
public sealed class AdsFlagsDebugTool : BaseDebugComponent
{
    public readonly Label flagsText = Info();

    /// <summary>
    /// Without an interstitial manager the call yields null, which the comparison turns into false.
    /// </summary>
    static bool BoughtNoAds => Resolver.Find<IInterstitialManager>()?.BoughtNoAds() == true;

    protected override SceneObject[] Layout() => [Line(flagsText)];

    protected override void Init()
    {
        if (Resolver.Find<AdvertisementManager>() is not { } ads) return;
        this.Follow(() => Show(ads)).Value(() =>
            (ads.IsShowInterstitialAdsAllowed, ads.IsShowBannerAdsAllowed, ads.IsAdsAvailable, ads.EnabledForDevice, BoughtNoAds));
    }

    static string Flag(bool isSet) => isSet ? "<color=#5FC86E>TRUE</color>" : "<color=#E05252>FALSE</color>";

    void Show(AdvertisementManager ads) => flagsText.Text =
        $"IsShowInterstitialAdsAllowed: {Flag(ads.IsShowInterstitialAdsAllowed)}\n"
        + $"IsShowBannerAdsAllowed: {Flag(ads.IsShowBannerAdsAllowed)}\nIsAdsAvailable: {Flag(ads.IsAdsAvailable)}\n"
        + $"EnabledForDevice: {Flag(ads.EnabledForDevice)}\nBoughtNoAds: {Flag(BoughtNoAds)}";
}
