/*
 * Serves both sides of cross promotion between games. The analytics call SendAd, of which only
 * impressions are used, and the click processor calls OnClick, which has the attribution service
 * record the click and open the store. Both take their ad details from Parameters, and both log
 * what was sent.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Ads for the publisher's other games: reports their impressions, and leads clicks to the store.</summary>
sealed class AppsFlyerCrossPromo(AppsFlyerAnalyticsService service, AppsFlyerSettings settings)
    : ICrossPromoAdsAnalytics, ICrossPromoClickProcessor
{
    public void SendAd(CrossPromoStep step, ICrossPromoAdActionParams ad)
    {
        if (step != CrossPromoStep.ImpressionReceived) return;
        // The campaign is left out here because the service takes it as an argument of its own.
        var parameters = Parameters(ad, withCampaign: false);
        service.Attribution.RecordCrossPromoteImpression(ad.PlatformAppId, ad.CampaignName, parameters);
        // The log entry also names the app and the campaign, which are not among the parameters.
        // Neither can be replaced by them, as nothing is overwritten.
        var noted = new Dictionary<string, string> { ["af_appid"] = ad.PlatformAppId, ["af_campaign"] = ad.CampaignName };
        CSharpUtility.Add(noted, parameters, overwrite: false);
        Orbisk.Logger.LogEvent(service.ServiceName, "af_cross_promotion_impression", noted);
    }

    public void OnClick(ICrossPromoAdActionParams adData)
    {
        var parameters = Parameters(adData, withCampaign: true);
        service.Attribution.AttributeAndOpenStore(adData.PlatformAppId, adData.CampaignName, parameters);

        // Without a network the service would do nothing, and the click would seem dead.
        if (Game.Current.Devices.Machine is { IsOnline: false } machine)
        {
            // Values are escaped because names are free text: a campaign "a&b" becomes a%26b
            // instead of starting a new parameter. The keys are fixed and need no escaping.
            var query = string.Join('&', parameters.Select(static pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"));
            machine.OpenAddress($"{settings.ClickLinkBase}{Uri.EscapeDataString(adData.PlatformAppId)}?{query}");
        }
        Orbisk.Logger.LogEvent(service.ServiceName, "af_cross_promotion", parameters);
    }

    Dictionary<string, string> Parameters(ICrossPromoAdActionParams ad, bool withCampaign)
    {
        var parameters = new Dictionary<string, string>
        {
            ["af_adset"] = ad.AdTypeName, ["af_ad"] = ad.CreativeName, ["af_ad_id"] = ad.CreativeId,
        };
        if (withCampaign) parameters["af_campaign"] = ad.CampaignName;
        parameters["af_siteid"] = settings.SiteId;
        return parameters;
    }
}
