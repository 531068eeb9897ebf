/*
 * Routes each step of a cross-promotion ad to the back ends registered for that ad's type, and
 * passes clicks to the click processor first. Back ends must be added per type beforehand; a step
 * of a type without any reaches none.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Reports what happens to ads for the publisher's other games.</summary>
public interface ICrossPromoAnalyticsService : ICrossPromoAdsAnalytics
{
    void AddCrossPromoAdsAnalytics(ICrossPromoAdsAnalytics analytics, AdType adType);
}

public interface ICrossPromoAdsAnalytics
{
    void SendAd(CrossPromoStep step, ICrossPromoAdActionParams ad);
}

public enum CrossPromoStep
{
    Visible,
    Hidden,
    Clicked,
    Show,
    ImpressionReceived,
    Closed,
    PlayError,
    LoadingTimeout,
}

sealed class CrossPromoAnalyticsService : ICrossPromoAnalyticsService
{
    readonly ByAdType<ICrossPromoAdsAnalytics> _ads = new();

    public void AddCrossPromoAdsAnalytics(ICrossPromoAdsAnalytics analytics, AdType adType)
    {
        // The hub has the same interface as its back ends; were it added to itself, SendAd would
        // call itself without end.
        if (analytics is ICrossPromoAnalyticsService || !Orbisk.Settings.AdvertisingSettings.IsAdTypeEnabled(adType)) return;
        _ads.Add(analytics, adType);
    }

    public void SendAd(CrossPromoStep step, ICrossPromoAdActionParams ad)
    {
        // Happens whether or not a back end is registered for the type, and is skipped if no
        // processor is bound.
        if (step == CrossPromoStep.Clicked) Orbisk.ServiceLocator.Resolve<ICrossPromoClickProcessor>()?.OnClick(ad);
        _ads.Each(ad.AdType, backEnd => backEnd.SendAd(step, ad));
    }
}
