namespace Spindrift.Ads;

/// <summary>Shows rewarded ads for every screen. In a level it also offers double coins or gems now and then.</summary>
public sealed class RewardedManager : MenuFollower
{
    const string CoinKey = "RwTimC", GemsKey = "RwTimG";

    /// <summary>Seconds of play before the first offer of each kind, and before another try when no ad was ready.</summary>
    const float FirstCoinOffer = 60, FirstGemOffer = 90, WithoutAds = 5;

    const int RunsWithoutOffers = 2;

    sealed class Shared
    {
        public RewardedManager? Instance;
    }

    /// <summary>Seconds from the end of one offer to the next.</summary>
    public (float Min, float Max) m_rwAdCoinCountdown = (90, 150);

    public string[] m_eventNamesWorker = [BehaviourEvents.StartLevel];

    public string[] m_eventNamesPause = [BehaviourEvents.EndLevel, BehaviourEvents.GoToMenu];

    /// <summary>The two offer bubbles; null outside a level.</summary>
    public RewardOfferView? m_rewardOffersCoin, m_rewardOffersGems;

    IPrefs? _prefs;
    float _rwAdCoinCountdown, _rwAdGemsCountdown;
    bool _isWorking;

    public static RewardedManager? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>Whether a VIP has used up today's rewards without an ad at this placement.</summary>
    public static bool IsVipLimited(string placement) => Resolver.Find<IVipAutoRewards>()?.IsLimited(placement) ?? false;

    /// <summary>Whether an ad is ready. If not, the callback is called once, when one becomes ready.</summary>
    public bool HasReadyAds(string placement, Action? onBecameReady) =>
        Resolver.Find<IRewardedManager>()?.HasReadyAds(placement, onBecameReady) ?? false;

    /// <summary>Shows a rewarded ad, then calls exactly one of the two callbacks, once.</summary>
    public void ShowRewarded(string placement, SceneObject? initiator, Action onCompleted, Action onFailed)
    {
        initiator = initiator?.AllBelow<Ads.IdleSkipitView>(false).FirstOrDefault()?.Object ?? initiator;
        if (Resolver.Find<IRewardedManager>() is { } ads) ads.ShowRewarded(placement, initiator, Completed, onFailed);
        else onFailed();

        void Completed()
        {
            Resolver.Find<IResourceHints>()?.HintResourceChange(placement);
            onCompleted();
        }
    }

    /// <summary>Like <see cref="ShowRewarded"/>, and reports the start and the reward to analytics.</summary>
    public void ShowReported(string placement, SceneObject? initiator, Action onCompleted, Action onFailed)
    {
        Resolver.Find<IOfferAnalytics>()?.RewardAdsStarted(placement);
        ShowRewarded(placement, initiator, Completed, onFailed);

        void Completed()
        {
            Resolver.Find<IOfferAnalytics>()?.RewardAdsCompleted(placement);
            onCompleted();
        }
    }

    protected override void Wake()
    {
        if (Instance != null) Game.Destroy(Object);
        else Game.Shared<Shared>().Instance = this;
    }

    protected override void Start()
    {
        if (m_rewardOffersCoin is null || (_prefs = Resolver.Find<IPrefs>()) is null) return;
        (_rwAdCoinCountdown, _rwAdGemsCountdown) = (_prefs.GetFloat(CoinKey, FirstCoinOffer), _prefs.GetFloat(GemsKey, FirstGemOffer));
    }

    protected override void Update()
    {
        if (!_isWorking || m_rewardOffersCoin is not { IsVisible: false } offer || (_rwAdCoinCountdown -= Time.Delta) > 0) return;
        var isReady = HasReadyAds(AdPlacements.DoubleCoins, null);
        _rwAdCoinCountdown = isReady ? Dice.Range(m_rwAdCoinCountdown.Min, m_rwAdCoinCountdown.Max) : WithoutAds;
        if (isReady) offer.ShowOffer(0);
    }

    protected override void OnMenuEvent(string name)
    {
        if (m_eventNamesWorker.Contains(name) && Runs >= RunsWithoutOffers) Work(true);
        if (!m_eventNamesPause.Contains(name)) return;
        Work(false);
        Store();        // the scene ends with the run, and the next run continues the count
    }

    protected override void Paused(bool paused)
    {
        if (paused) Store();
    }

    protected override void Focused(bool focused) => Paused(!focused);

    void Work(bool isWorking)
    {
        _isWorking = isWorking;
        m_rewardOffersCoin?.SetPause(!isWorking);
        m_rewardOffersGems?.SetPause(!isWorking);
    }

    void Store()
    {
        _prefs?.SetFloat(CoinKey, _rwAdCoinCountdown);
        _prefs?.SetFloat(GemsKey, _rwAdGemsCountdown);
    }
}
