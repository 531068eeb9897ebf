/*
 * Takes in ad steps through Report, which AdvertisingManager subscribes to its event stream, and
 * the start of each mediator through Follow. A counter is created at the first step of its ad type
 * and then kept for the life of this object. Without an analytics service the counting goes on and
 * only the sending is skipped.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Counts the shows of each type, and hands every step to the analytics with those counts.</summary>
sealed class AdvertisingAnalyticsSupport(IServiceLocator locator)
{
    readonly Dictionary<AdType, AdvertisingShowCounter> _counters = [];
    readonly IMediationAnalyticsService? _analytics = locator.Resolve<IMediationAnalyticsService>();

    internal void Follow(AbstractAdvertisingMediator mediator)
    {
        Send(MediationInitStep.Start);
        mediator.OnServiceInitialized += (_, status) =>
        {
            if (status == InitializationStatus.Success) Send(MediationInitStep.Success);
            if (status == InitializationStatus.Failed) Send(MediationInitStep.Fail);
        };

        void Send(MediationInitStep step) => _analytics?.SendMediationInit(step, mediator.MediationName, mediator.MediationVersion);
    }

    internal void Report(AdStep step, IMediationAdActionParams ad)
    {
        if (!_counters.TryGetValue(ad.AdType, out var counter)) counter = _counters[ad.AdType] = new(ad.AdType);
        var isBanner = ad.AdType == AdType.Banner;
        if (step == AdStep.FullyWatched && !isBanner) counter.AdFullyWatched();
        if (step == AdStep.Destroy) counter.AdDestroyed();
        ad.SetCounters(counter);
        _analytics?.SendAd(step, ad);
        // Counted after sending, so the event that completes a show does not include that show
        // yet, whereas FullyWatched and Destroy above already include themselves. A banner counts
        // as shown once it has loaded.
        if (step == (isBanner ? AdStep.Loaded : AdStep.Closed)) counter.AdSuccessfullyShown();
        if (step == AdStep.LoadFailed) counter.AdLoadFailed();
    }
}
