namespace Spindrift.PublisherSdk;

/// <summary>
/// Starts the ad network with the player's consent. It is the only listener of the network, and passes its news on, on the main thread.
/// </summary>
public sealed class AppLovinAdvertisingMediatorImplementor : AbstractAdvertisingMediator
{
    readonly MainThread _mainThread = Game.Current.MainThread;

    public AppLovinAdvertisingMediatorImplementor(IAdNetwork network)
    {
        Network = network;
        var (ads, own) = (Orbisk.Settings.AdvertisingSettings, Orbisk.Settings.AppLovinSdkSettings);
        if (ads.IsAdTypeEnabled(AdType.RewardedVideo)) SupportedAdsModules.Add(new AppLovinRewardedSource(this, own));
        if (ads.IsAdTypeEnabled(AdType.Interstitial)) SupportedAdsModules.Add(new AppLovinInterstitialSource(this, own));
        if (ads.IsAdTypeEnabled(AdType.Banner)) SupportedAdsModules.Add(new AppLovinBannerSource(this, own));
        if (own.AsksAmazon) CustomAdapters.Add(new DummyAmazonAdsAdapter());
    }

    public override string MediationName => "AppLovin";

    public override string MediationVersion => Network.Version;

    public List<IAppLovinCustomAdapter> CustomAdapters { get; } = [];

    internal IAdNetwork Network { get; }

    internal AppLovinAbTestHandler AbTestHandler => field ??= new();

    public override void Initialize(bool isTrackingEnabled)
    {
        base.Initialize(isTrackingEnabled);
        Network.News += Hear;
        HandOverConsent();
        Orbisk.ConsentChanged += HandOverConsent;
        Orbisk.UserIdStorage.AdvertisingCustomIdChanged += SetUserId;
        FacebookAdsAdapterWrapper.Initialize();
        Network.Start(() => InvokeOnServiceInitialized(InitializationStatus.Success));
        if (!IsInitialized && !Network.IsReachable) InvokeOnServiceInitialized(InitializationStatus.Warning);       // nothing to wait for
    }

    public override void ValidateIntegration()
    {
        foreach (var source in SupportedAdsModules) Orbisk.Logger.LogInfo($"{source.Name} has an ad: {source.IsAdAvailable}");
    }

    /// <summary>Passes news to the matching ad source first, then to the game, which may ask for the next ad.</summary>
    internal void Hear(AdNews news)
    {
        if (!_mainThread.IsHere)
        {
            _mainThread.Post(() => Hear(news));
            return;
        }
        foreach (var source in SupportedAdsModules)
        {
            if (source is AppLovinSource own && own.Format == news.Format && own.Hear(news)) OrbiskAdvertising.Tell(news);
        }
    }

    /// <summary>Sends the consent, then the user id: an id sent before the consent would be ignored.</summary>
    void HandOverConsent()
    {
        Network.Consent = Orbisk.Consent;
        if (Orbisk.UserIdStorage.GetAdvertisingCustomId(out var id)) SetUserId(id);
    }

    void SetUserId(string id)
    {
        if (id == "") return;
        Network.UserId = id;
        Orbisk.Logger.LogEvent(MediationName, "UserIdChanged");
    }
}
