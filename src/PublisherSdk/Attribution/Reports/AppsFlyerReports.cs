/*
 * Forwards won levels, watched rewarded ads, ad revenue and purchases to
 * AppsFlyerAnalyticsService. AppsFlyerInstaller registers one instance for all these categories.
 * Levels and rewards become ordinary events if the override settings let their number through,
 * while revenue and purchases use the attribution service's own calls.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports to the attribution service what is no milestone: every level won, every reward and all revenue.</summary>
sealed class AppsFlyerReports(AppsFlyerAnalyticsService service, AppsFlyerSettings settings)
    : IGameEventsAnalytics, IMediationAdsAnalytics, IInAppPurchasesAnalytics
{
    public void NotifyLevelCompleted(int level, string? levelId, bool completed, IReadOnlyDictionary<string, object>? data)
    {
        // Lost levels are dropped before the settings are asked about the number.
        if (!completed || !settings.Overrides.NewGameEventSettings.IsShouldNotify(level)) return;
        var own = data?.ToDictionary() ?? [];       // a copy, since the caller's data go on to the next back end
        // Written last, so the real level number replaces an af_level that the caller may have
        // supplied.
        own["af_level"] = level;
        service.SendEvent(LevelMilestones.EventName, own);
    }

    public void SendAd(AdStep step, IAdActionParams ad)
    {
        // Revenue is tied to the impression and needs the mediation details; an ad without them is
        // passed over.
        if (step == AdStep.ImpressionReceived && ad is IMediationAdActionParams impression) SendRevenue(impression);
        // The count covers the player's lifetime, not the session, and is taken for rewarded
        // videos only.
        if (step == AdStep.FullyWatched && ad is { AdType: AdType.RewardedVideo, ShowInLifetimeCount: var count }
            && settings.Overrides.NewRewardedEventSettings.IsShouldNotify(count))
        {
            service.SendEvent(AdMilestones.RewardedEventName, new Dictionary<string, object> { ["af_rewarded_count"] = count });
        }
    }

    public void LogPurchaseSuccess(PurchaseInfo purchase, PurchaseProof proof)
    {
        var what = $"af_purchase (productId: {purchase.ProductId})";
        // With the connector on, the attribution service observes the store's transactions itself,
        // so sending the purchase here too would count it twice. The log entry is written in both
        // cases.
        if (settings.IsPurchaseConnectorEnabled) what = $"Event {what} is skipped due to AppsFlyer.PurchaseConnector being enabled";
        else service.Attribution.ValidateAndSendInAppPurchase(proof.ProductType == "Subscription", proof.TransactionId, purchase.ProductId);
        Orbisk.Logger.LogEvent(service.ServiceName, what);
    }

    void SendRevenue(IMediationAdActionParams ad)
    {
        // An unknown mediation is logged as an error, but its revenue is still sent.
        if (ad.MediationName is not ("AppLovin" or "Editor")) Orbisk.Logger.LogError($"Not supported mediation: {ad.MediationName}.");
        Orbisk.Logger.LogEvent(service.ServiceName, FormattableString.Invariant(
            $"Revenue: Format: {ad.AdTypeName}, Mediation: {ad.MediationName}, AdNetwork: {ad.AdNetworkName}, Revenue: {ad.Revenue}"));
        // "Editor" and unknown names both go out as Custom; only AppLovin has its own value here.
        var mediation = ad.MediationName == "AppLovin" ? MediationNetwork.ApplovinMax : MediationNetwork.Custom;
        service.SendAdRevenue(new AdRevenueData(ad.AdNetworkName, mediation, "USD", ad.Revenue));
    }
}
