using Spindrift.PublisherSdk;

namespace Spindrift.Ads;

/// <summary>Shows the banner during runs, except to newcomers, and keeps the HUD clear of it.</summary>
public sealed class BannerManager : MenuFollower, IBannerManager
{
    public const string Placement = "game";

    public const float FALLBACK_BANNER_HEIGHT = 120;

    const int RunsWithoutBanner = 5;

    sealed class Shared
    {
        public BannerManager? Instance;
    }

    public string[] m_eventNamesWorker = [BehaviourEvents.StartLevel];

    public string[] m_eventNamesPause = [BehaviourEvents.EndLevel, BehaviourEvents.GoToMenu];

    /// <summary>The HUD's box, whose lower edge is kept above the banner.</summary>
    public Box? m_hudRoot;

    (int Width, int Height) _lastScreenSize;
    bool _bannerIsActive;

    public event Action<float>? BottomInsetChanged;

    public static BannerManager? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Height that the banner covers, in canvas units.</summary>
    public float BottomInset { get; private set; }

    /// <summary>Whether this player may see a banner. The "ads" document and the device can forbid it, as with every other ad.</summary>
    static bool IsAllowed => Runs >= RunsWithoutBanner && OrbiskAdvertising.HasNetwork
        && Resolver.Find<AdvertisementManager>() is { ShouldPreloadBannerAds: true, ActiveProvider: OrbiskAdsProvider }
        && InterstitialManager.Instance is { BoughtNoAdsProduct: false };

    public void HideBannerAd()
    {
        if (!_bannerIsActive) return;
        _bannerIsActive = false;
        OrbiskAdvertising.HideBanner();
        SetBottomInset(0);
    }

    public void RequestHideBanner() => HideBannerAd();

    public void HideBannerForDuelEnd() => HideBannerAd();

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        Resolver.D?.Register<IBannerManager>(this);
    }

    protected override void Update()
    {
        if (_bannerIsActive && _lastScreenSize != (Screen.Width, Screen.Height)) Measure();
    }

    protected override void Paused(bool paused)
    {
        if (!paused && _bannerIsActive) Measure();
    }

    protected override void Destroyed()
    {
        if (_bannerIsActive && !Game.IsQuitting) OrbiskAdvertising.HideBanner();        // the banner would outlive the scene
    }

    protected override void OnMenuEvent(string name)
    {
        if (m_eventNamesWorker.Contains(name) && IsAllowed)
        {
            if (!_bannerIsActive) OrbiskAdvertising.DisplayBanner(Placement);
            _bannerIsActive = true;
            Measure();
        }
        if (m_eventNamesPause.Contains(name)) HideBannerAd();
    }

    void Measure()
    {
        _lastScreenSize = (Screen.Width, Screen.Height);
        var pixels = Resolver.Find<IBannerLayoutProvider>()?.GetBannerHeightPixels() ?? 0;
        SetBottomInset(pixels > 0 ? pixels / Screen.Scale : FALLBACK_BANNER_HEIGHT);
    }

    void SetBottomInset(float inset)
    {
        m_hudRoot?.OffsetMin = m_hudRoot.OffsetMin with { Y = inset };
        if (MathF.Abs(inset - BottomInset) > 1e-3f) Events.Tell(BottomInsetChanged, BottomInset = inset);
    }
}
