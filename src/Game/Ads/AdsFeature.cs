using Spindrift.Gallery;

namespace Spindrift.Ads;

/// <summary>The manager of all ads, the locations that offer one for a reward, and what a level shows of them.</summary>
sealed class AdsFeature : Feature
{
    /// <summary>Of the packaged "ads". Raise it with a change that must also reach players who cannot reach the server.</summary>
    const int Version = 1;

    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("ad", Ad),
        ("ad-break-popup", static () => GalleryStage.Opening(FieldScenes.Field(), static () => Popups.Open<AdBreakPopup>())),
        (LocationsScene.Name, LocationsScene.Build),
    ];

    public override void Declare(Scenes scenes)
    {
        ServerJsonParametersSettingsCollection.Instance.Add(ServerParameterTypes.Ads, Version);
        PopupsList.Add<AdBreakPopup>();
    }

    public override void Init()
    {
        Services.Add(new AdvertisementManager());
        var locations = Services.Add(new AdLocationProvider());
        Services.Add<IAdProvider>(locations);
        foreach (var location in AdLocations.All) locations.ValidatorOf(location);
    }

    public override void AfterParameters() => Services.Add(new InterstitialAdsManager(Resolver.Need<AdvertisementManager>()));

    public override void AfterPlayer()
    {
        Resolver.Need<AdvertisementManager>().Begin();
        Services.Add(new ServerStatAdsManager());
    }

    public override IEnumerator Load() => Resolver.Need<AdLocationProvider>().Load();

    public override void AddTo(LevelLayers level) => level.Root.Add(Managers());

    public override void AddTo(LobbyLayers lobby) => lobby.Flow.Add(Managers());

    /// <summary>Every scene with a button for an ad needs them.</summary>
    internal static SceneObject Managers() => new("Ads") { new RewardedManager(), new InterstitialManager(), new OrbiskConfigSystem() };

    static SceneObject Ad() => FieldScenes.Field().With(GalleryStage.Does(static () =>
        Resolver.Find<IRewardedManager>()?.ShowRewarded(AdPlacements.Revive, null, static () => { }, static () => { })));
}
