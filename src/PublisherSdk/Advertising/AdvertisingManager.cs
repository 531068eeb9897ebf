/*
 * Connects the blocker and the analytics in Initialize, then starts the mediators. When a mediator
 * becomes available, its sources are subscribed to Hear and added to the provider of their type.
 * From then on their steps run through Hear, which raises Stepped and afterwards locks or frees
 * the ad types in Blocker. Initialize works on the mediators that have been added by the time it
 * runs.
 */
namespace Spindrift.PublisherSdk;

/// <summary>Starts the mediators, hands their ad sources to the provider of each type, and merges all ad events into one stream.</summary>
public sealed class AdvertisingManager : ServicesInitializer
{
    readonly List<AbstractAdvertisingMediator> _mediators = [];
    readonly AbstractAdvertisingProvider _rewarded, _interstitial;

    public AdvertisingManager()
    {
        _rewarded = new FullScreenProvider(AdType.RewardedVideo, Blocker);
        _interstitial = new FullScreenProvider(AdType.Interstitial, Blocker);
        Banner = new BannerProvider(Blocker);
    }

    public event Action<AdStep, IMediationAdActionParams>? Stepped;

    public AdvertisingBlockerManager Blocker { get; } = new();

    public BannerProvider Banner { get; }

    public bool IsFullScreenAdShowing => _rewarded.IsAdShowing || _interstitial.IsAdShowing;

    /// <summary>Adds a mediator. Call it before the advertising module initialises.</summary>
    public void Add(AbstractAdvertisingMediator mediator) => _mediators.Add(mediator);

    public AbstractAdvertisingProvider? ProviderOf(AdType type)
    {
        if (type == AdType.RewardedVideo) return _rewarded;
        if (type == AdType.Interstitial) return _interstitial;
        if (type == AdType.Banner) return Banner;
        // Before initialisation an unknown type gives null without an error, so callers have to
        // accept null at any time.
        if (IsInitialized) Orbisk.Logger.LogError($"{type} is not implemented!");
        return null;
    }

    public void ValidateIntegration()
    {
        if (AvailableServices.Count == 0) Orbisk.Logger.LogError("Empty list of available advertising services!");
        foreach (var mediator in AvailableServices.Cast<AbstractAdvertisingMediator>())
        {
            Orbisk.Logger.LogInfo($"Start validating integration for {mediator.MediationName}");
            mediator.ValidateIntegration();
        }
    }

    internal IEnumerator Initialize()
    {
        var (locator, settings) = (Orbisk.ServiceLocator, Orbisk.Settings.AdvertisingSettings);
        // Loading starts out allowed for the types in the settings;
        // OrbiskAdvertising.SetAdLoadingStatus changes only this active value.
        settings.ActiveLoadingAdModules = settings.LoadingAdModules;
        Blocker.Watch(locator.Resolve<IConsentManager>(), locator.Resolve<IWebView>());
        var analytics = new AdvertisingAnalyticsSupport(locator);
        Stepped += analytics.Report;
        foreach (var mediator in _mediators)
        {
            Orbisk.Logger.LogInfo($"AdvertisingManager: {mediator.MediationName} Initialization");
            // Must come before the mediators start, because a network may report its success
            // within the start call.
            analytics.Follow(mediator);
            locator.Resolve<IInitObserver>()?.SubscribeToInitializer(mediator, ModuleType.Advertising, mediator.MediationName);
        }
        yield return Initialize([.. _mediators], locator.Resolve<IAttService>()?.IsTrackingEnabled ?? false);
        while (!IsInitialized) yield return null;
    }

    protected override void AvailableServicesOnCollectionChanged(IInitializable service, bool isAvailable)
    {
        if (!isAvailable) return;
        foreach (var source in ((AbstractAdvertisingMediator)service).SupportedAdsModules)
        {
            // Subscribed before the source is added, so that no step set off by the adding is
            // missed.
            source.Stepped += Hear;
            ProviderOf(source.AdType)?.Add(source);
        }
    }

    void Hear(AdStep step, IMediationAdActionParams ad)
    {
        // Listeners run before the lock changes: while they hear Closed, all types are still
        // locked by the ad that has just ended.
        Events.Tell(Stepped, step, ad);
        if (ad.AdType == AdType.Banner) return;
        // The one reason locks all three types, the banner's included, and only ShowFailed or
        // Closed removes it. Every full-screen source must therefore end each TryShow with one of
        // these two steps.
        if (step == AdStep.TryShow) Blocker.LockAllAdTypes(AdvertisingBlockerManager.FullScreenAdBlocker);
        if (step is AdStep.ShowFailed or AdStep.Closed) Blocker.UnlockAllAdTypes(AdvertisingBlockerManager.FullScreenAdBlocker);
    }
}
