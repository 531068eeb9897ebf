using Spindrift.Gallery;

namespace Spindrift.Ads;

/// <summary>Sets up the ad manager, the locations that offer rewarded ads, and the ads of a level.</summary>
sealed class AdsFeature : Feature
{
    /// <summary>Version of the packaged "ads" document. Raise it with a change that must also reach players who are offline.</summary>
    const int Version = 2;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("ad", static () => AdScenes.Showing(AdFormat.Rewarded)),
        ("ad-break", static () => AdScenes.Showing(AdFormat.Interstitial)),
        ("ad-banner", static () => AdScenes.Showing(AdFormat.Banner)),
        ("ad-faults", AdScenes.Faults),
        ("ad-bubbles", AdScenes.Bubbles),
        ("ad-break-popup", static () => GalleryStage.Opening(FieldScenes.Field(), static () => Popups.Open<AdBreakPopup>())),
        (LocationsScene.Name, LocationsScene.Build),
    ];

    public override IEnumerable<RecordJoin> Joins => [RecordJoin.Greater(InterstitialAdsManager.LastFreePlayDayKey)];

    public override void Declare(Scenes scenes)
    {
        ServerJsonParametersSettingsCollection.Instance.Add(ServerParameterTypes.Ads, Version);
        PopupsList.Add<AdBreakPopup>();
    }

    public override void Init()
    {
        var (manager, provider) = (Services.Add(new AdvertisementManager()), new OrbiskAdsProvider());
        provider.BlockChanged += manager.CheckReadiness;
        manager.AddProvider(OrbiskAdsProvider.Name, provider);
        var locations = Services.Add(new AdLocationProvider());
        Services.Add<IAdProvider>(locations);
        foreach (var location in AdLocations.All) locations.ValidatorOf(location);
        Services.Add<IBannerLayoutProvider>(new VornelBannerLayoutProvider());
    }

    public override void AfterParameters() => Services.Add(new InterstitialAdsManager(Resolver.Need<AdvertisementManager>()));

    public override void AfterPlayer()
    {
        Resolver.Need<AdvertisementManager>().Begin();
        Services.Add(new ServerStatAdsManager());
    }

    public override IEnumerator Load() => Resolver.Need<AdLocationProvider>().Load();

    public override void AddTo(LevelLayers level)
    {
        var coins = new RewardOfferView();
        level.Top.Add(coins.At(864, 250, 180, 226).Named("CoinOffer").With(new Aside(Aside.Margin + 36)));
        level.Root.Add(Managers(coins).With(new BannerManager { m_hudRoot = level.Bottom.Parent!.Box }));
    }

    public override void AddTo(LobbyLayers lobby) => lobby.Flow.Add(Managers());

    /// <summary>The components that every scene with an ad button needs.</summary>
    internal static SceneObject Managers(RewardOfferView? coins = null) =>
        new("Ads") { new RewardedManager { m_rewardOffersCoin = coins }, new InterstitialManager(), new OrbiskConfigSystem() };
}
