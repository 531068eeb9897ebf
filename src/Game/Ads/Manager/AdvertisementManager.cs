namespace Spindrift.Ads;

/// <summary>
/// The access to the ad provider for the whole game. It selects the provider named in the document and decides which ads this player may
/// get on this device. It exists from <see cref="Feature.Init"/> on, and has no ads before the player's data is loaded.
/// </summary>
public sealed partial class AdvertisementManager : Component
{
    public const string DISABLE_FOR_DEVICE_PREF_NAME = "DisableAdsForDevice", ADS_PROVIDER_PARAMETER = "provider",
        ENABLED_FROM_RAM = "enabledFromRAM", intsParamsKey = "interstitials", intsLocationsParamsKey = "locations";

    readonly List<AdvertisementProviderDescription> _providers = [];
    readonly HashSet<string> _interstitialPlacements = [];
    Settings? _settings;
    bool? _isAdsAvailable, _isShowBannerAdsAllowed, _isShowInterstitialAdsAllowed;
    bool _isReadinessDue;

    /// <summary>Starts with a provider without ads. It stays active if the document is missing or names an unknown provider.</summary>
    public AdvertisementManager() => _providers.Add(new(DisabledAdsProvider.Name, ActiveProvider = new DisabledAdsProvider()));

    /// <summary>Raised with the previous provider.</summary>
    public event Action<BaseAdvertisementProvider>? ActiveProviderChanged;

    /// <summary>Raised whenever the flag is set, even to the same value.</summary>
    public event Action<bool>? AdsAllowedEvent, ShowBannerAdsAllowedEvent, ShowInterstitialAdsAllowedEvent;

    /// <summary>Raised when an ad may have loaded or gone; once at most for all changes of a frame, in the next one.</summary>
    public event Action? ReadinessChanged;

    public BaseAdvertisementProvider ActiveProvider
    {
        get;
        set
        {
            var previous = field;
            if (previous == value) return;
            field = value;
            value.RewardedAdLoaded += OnLoaded;
            value.InterstitialAdLoaded += OnLoaded;
            if (previous is null) return;
            previous.RewardedAdLoaded -= OnLoaded;
            previous.InterstitialAdLoaded -= OnLoaded;
            Events.Tell(ActiveProviderChanged, previous);
            CheckReadiness();
        }
    }

    /// <summary>Whether this device may show ads. False if it has too little memory or has hung before.</summary>
    public bool EnabledForDevice { get; set; }

    public IReadOnlySet<string> InterstitialPlacements => _interstitialPlacements;

    /// <summary>
    /// Whether rewarded ads are allowed. Like the two other flags it comes from the profile, and setting it changes the profile.
    /// </summary>
    public bool IsAdsAvailable
    {
        get => _isAdsAvailable ?? Profile?.ShowAds ?? false;
        set
        {
            if (value != IsAdsAvailable) CheckReadiness();
            _isAdsAvailable = value;
            Profile?.ShowAds = value;
            Events.Tell(AdsAllowedEvent, value);
        }
    }

    public bool IsShowBannerAdsAllowed
    {
        get => _isShowBannerAdsAllowed ?? Profile?.ShowBannerAds ?? false;
        set
        {
            _isShowBannerAdsAllowed = value;
            Profile?.ShowBannerAds = value;
            Events.Tell(ShowBannerAdsAllowedEvent, value);
        }
    }

    public bool IsShowInterstitialAdsAllowed
    {
        get => _isShowInterstitialAdsAllowed ?? Profile?.ShowInterstitialAds ?? false;
        set
        {
            if (value != IsShowInterstitialAdsAllowed) CheckReadiness();
            _isShowInterstitialAdsAllowed = value;
            Profile?.ShowInterstitialAds = value;
            Events.Tell(ShowInterstitialAdsAllowedEvent, value);
        }
    }

    public bool IsLobbyLoaded => field = field || Resolver.Need<SceneLoaderManager>().IsSceneVisited(SceneType.Lobby);

    public bool ShouldPreloadRewardedAds => Preloading is { } ads && Level >= ads.RewardedLevel && IsAdsAvailable;

    public bool ShouldPreloadBannerAds => Preloading is { } ads && Level >= ads.BannerLevel && IsShowBannerAdsAllowed;

    public bool ShouldPreloadInterstitialAds => Preloading is { } ads && IsShowInterstitialAdsAllowed
        && (Level >= ads.InterstitialLevel || ads.InterstitialSession >= 1 && Profile?.SessionModels.Count >= ads.InterstitialSession);

    /// <summary>
    /// Whether to show an interstitial for a reward: the session's rewarded ads are used up, or the interstitial earns more.
    /// </summary>
    public bool ShouldShowInterstitialForReward
    {
        get
        {
            if (_settings is not { } ads || Profile is not { } profile) return false;
            var watched = new AdQuery { Type = AdsType.Rewarded, Session = AdAudience.Session };
            if (ads.RewardedAtMost != int.MaxValue && watched.Count(profile.AdvertisementModels) >= ads.RewardedAtMost)
                return true;
            return ads.ShowsBetterInterstitials
                && ActiveProvider.CurrentLoadedInterstitial?.revenue > ActiveProvider.CurrentLoadedRewarded?.revenue;
        }
    }

    /// <summary>The level from which the document allows interstitials to load.</summary>
    internal int InterstitialLevel => _settings?.InterstitialLevel ?? int.MaxValue;

    static AbstractUserProfileProvider? Profile =>
        Resolver.Find<IUserProfileController>()?.UserProfile is { ModelLoaded: true } profile ? profile : null;

    static int Level => AdAudience.Levels.GetUserLevel();

    /// <summary>Settings for loading ads; null while no ad of any type may be loaded.</summary>
    Settings? Preloading =>
        EnabledForDevice && _settings != null && (!_settings.Preload.waitForLobby || IsLobbyLoaded) ? _settings : null;

    /// <summary>Adds a provider, at any time. It becomes active when the document names it.</summary>
    public void AddProvider(string name, BaseAdvertisementProvider provider)
    {
        _providers.Add(new(name, provider));
        if (provider.Object is null) Object.Add(provider);
        if (_settings != null) LoadParameters();
    }

    /// <summary>Whether this player can get a rewarded ad now. Not for every frame: it logs, and signals demand to the network.</summary>
    public bool IsRewardedVideoReady(string location)
    {
        const string Asked = "AdvertisementManager::IsRewardedVideoReady ";
        DebugConsole.Log(Asked + location);
        if (ShouldShowInterstitialForReward && ShouldPreloadInterstitialAds)
        {
            var isReady = !IsLimitReached(AdsType.Rewarded) && ActiveProvider.IsAdsReady(location);
            DebugConsole.Log($"{Asked}(inter for reward) {isReady}");
            return isReady;
        }
        if (ShouldPreloadRewardedAds) return !IsLimitReached(AdsType.Rewarded) && ActiveProvider.IsRewardedAdsReady(location);
        DebugConsole.Log($"{Asked}!ShouldPreloadRewarded EnabledForDevice {EnabledForDevice} IsAdsAvailable {IsAdsAvailable}");
        return false;
    }

    public bool IsInterstitialAdAvailable(string location) =>
        ShouldPreloadInterstitialAds && !IsLimitReached(AdsType.Interstitial) && ActiveProvider.IsAdsReady(location);

    /// <summary>Whether an interstitial is loaded at this location. Whether the player may see it is not checked.</summary>
    public bool IsAdReady(string location) => ActiveProvider.IsAdsReady(location);

    /// <summary>
    /// Has every location validate again. Call it after a change that the provider does not report, such as a consent form.
    /// </summary>
    public void CheckReadiness()
    {
        if (_isReadinessDue || !IsOn) return;
        _isReadinessDue = true;
        Run(Tell());

        IEnumerator Tell()
        {
            yield return null;
            _isReadinessDue = false;
            Events.Tell(ReadinessChanged);
        }
    }

    /// <summary>Call when the game has hung. If the document says so, this device gets no more ads.</summary>
    public void OnPossibleANR()
    {
        if (_settings?.Preload.disableOnANR != true) return;
        Preferences.Set(DISABLE_FOR_DEVICE_PREF_NAME, 1);
        Saving.Soon();
        EnabledForDevice = false;
        _show?.GiveUp(Excluded);
        ActiveProvider.Deinitialize();
        CheckReadiness();
    }

    /// <summary>Starts the manager. The document, the profile and the player's level must be loaded.</summary>
    internal void Begin()
    {
        LoadParameters();
        AdAudience.Document.ChangedEvent += LoadParameters;
        if (EnabledForDevice) Resolver.Find<ANRReporter>()?.PossibleANRDetected += OnPossibleANR;
        var profile = Resolver.Need<IUserProfileController>();
        UserProfileUpdated(profile);
        profile.DataUpdated += UserProfileUpdated;
        AdAudience.Levels.LevelChangedEvent += CheckReadiness;
        Resolver.Need<SceneLoaderManager>().SceneLoaded += () =>
        {
            if (_settings!.Preload.waitForLobby) CheckReadiness();
        };
        _ = new AnalyticsAdvertisementManagerExtension(this);
        _ = new UserProfileAdvertisementManagerExtension(this);
    }

    bool IsLimitReached(AdsType type) => _settings?.Limits.IsLimitReached(type) ?? false;

    void OnLoaded(FullScreenEventArgs ad) => CheckReadiness();

    void LoadParameters()
    {
        var document = AdAudience.Document.Data;
        _settings = new(document);
        var locations = document[intsParamsKey][intsLocationsParamsKey];
        _interstitialPlacements.Clear();
        _interstitialPlacements.UnionWith(locations.GetKeys().Select(key => locations[key].AsString("")));

        var name = document.GetString(ADS_PROVIDER_PARAMETER, "");
        var provider = _providers.Find(known => known.name == name)?.provider ?? ActiveProvider;
        EnabledForDevice = !IsExcluded(document);
        if (EnabledForDevice) provider.Initialize();
        ActiveProvider = provider;
        CheckReadiness();
    }

    bool IsExcluded(GameParametersCollection document)
    {
        if (_settings!.Preload.disableOnANR && Preferences.GetInt(DISABLE_FOR_DEVICE_PREF_NAME) != 0)
        {
            DebugConsole.Log("AdvertisementManager: detected ads disable flag for this device - will not show ads");
            return true;
        }
        var least = document.GetInt(ENABLED_FROM_RAM, -1);
        if (least == -1 || Game.Devices.Machine.SystemMemoryMB >= least) return false;
        DebugConsole.Log($"AdvertisementManager: detected too low RAM on device ({least}) - will not show ads");
        return true;
    }

    void UserProfileUpdated(IUserProfileController controller)
    {
        var profile = controller.UserProfile;
        IsAdsAvailable = profile.ShowAds;
        if (profile.ShowAds) ActiveProvider.PreloadRewardedAds(null);
        if (profile.ShowInterstitialAds) ActiveProvider.PreloadInterstitialAds(null);
    }

    /// <summary>The manager's settings from one load of the document.</summary>
    sealed class Settings(GameParametersCollection ads)
    {
        public readonly AdPreloadSettings Preload = new(ads["preload_settings"]);
        public readonly AdLimitSettings Limits = new(ads["limits"]);

        public readonly int RewardedLevel = ads["preload"].GetInt("rewarded", 0), BannerLevel = ads["preload"].GetInt("banner", 0),
            InterstitialLevel = ads["preload"].GetInt("interstitial", 0),
            InterstitialSession = ads["preload_session"].GetInt("interstitial", 0),
            RewardedAtMost = ads["interstitialsForReward"].GetInt("startAfterRewardInSession", int.MaxValue);

        public readonly bool ShowsBetterInterstitials = ads["interstitialsForReward"].GetBool("showBetterInterstitials", false);
    }
}
