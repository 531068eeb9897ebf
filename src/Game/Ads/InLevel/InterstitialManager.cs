namespace Spindrift.Ads;

/// <summary>Shows the interstitials of a level and keeps them apart.</summary>
public sealed class InterstitialManager : MenuFollower
{
    /// <summary>
    /// Seconds of play before a card offer may show another ad: after an interstitial, and after a rewarded ad watched there.
    /// </summary>
    const float AfterShown = 90, AfterClaim = 45;

    const float AfterShortBreak = 45;

    const int RunsWithoutBreaks = 9;

    sealed class Shared
    {
        public InterstitialManager? Instance;
    }

    /// <summary>Seconds that a run must last to end with an interstitial.</summary>
    public float m_adCooldown = 90;

    public string[] m_eventNamesShowInter = [BehaviourEvents.EndLevel];

    float _adCountdown, _adBonusCooldown;

    public static InterstitialManager? Instance => Game.Shared<Shared>().Instance.Live();

    public bool BoughtNoAdsProduct => Resolver.Find<IInterstitialManager>()?.BoughtNoAds() ?? false;

    public bool CanShowInterstitial => _adCountdown <= 0 && !BoughtNoAdsProduct;

    /// <summary>
    /// Whether the pauses set by the document are over. Unlike the countdowns here they last across runs, and also follow rewarded ads.
    /// </summary>
    static bool ArePausesOver => Resolver.Find<InterstitialAdsManager>()?.IsInterstitialAvailable ?? true;

    /// <summary>Shows an interstitial, then calls exactly one of the two callbacks, once.</summary>
    public void ShowInterstitial(string placement, Action onCompleted, Action onFailed)
    {
        if (Resolver.Find<IInterstitialManager>() is { } ads) ads.ShowInterstitial(placement, onCompleted, onFailed);
        else onFailed();
    }

    public void ShowInterstitialBonus()
    {
        if (_adBonusCooldown > 0 || BoughtNoAdsProduct || !ArePausesOver) return;
        _adBonusCooldown = AfterShown;
        Show(AdPlacements.AfterBonusCard);
    }

    public void ResetBonusCooldown() => _adBonusCooldown = AfterClaim;

    protected override void Wake()
    {
        _adCountdown = m_adCooldown;
        if (Instance != null) Game.Destroy(Object);
        else Game.Shared<Shared>().Instance = this;
    }

    protected override void Update()
    {
        _adCountdown -= Time.Delta;
        _adBonusCooldown -= Time.Delta;
    }

    protected override void OnMenuEvent(string name)
    {
        if (!m_eventNamesShowInter.Contains(name) || Runs < RunsWithoutBreaks || !CanShowInterstitial || !ArePausesOver) return;
        _adCountdown = AfterShortBreak;
        Show(AdPlacements.ShortBreak);
    }

    void Show(string placement)
    {
        Resolver.Find<IOfferAnalytics>()?.InterstitialAdsStarted(placement);
        ShowInterstitial(placement, () => Resolver.Find<IOfferAnalytics>()?.InterstitialAdsCompleted(placement), static () => { });
    }
}
