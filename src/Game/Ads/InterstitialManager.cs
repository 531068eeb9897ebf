namespace Spindrift.Ads;

/// <summary>Shows the ads of a level that nobody asked for, never too close to each other.</summary>
public sealed class InterstitialManager : Component
{
    /// <summary>Seconds of play until a card offer may bring one again: after it did, and after the player watched an ad there.</summary>
    const float AfterShown = 90, AfterClaim = 45;

    sealed class Shared
    {
        public InterstitialManager? Instance;
    }

    float _adBonusCooldown;

    public static InterstitialManager? Instance => Game.Shared<Shared>().Instance.Live();

    public void ShowInterstitialBonus()
    {
        if (_adBonusCooldown > 0 || Resolver.Find<IInterstitialManager>() is not { } ads || ads.BoughtNoAds()) return;
        _adBonusCooldown = AfterShown;
        Resolver.Find<IOfferAnalytics>()?.InterstitialAdsStarted(AdPlacements.AfterBonusCard);
        ads.ShowInterstitial(
            AdPlacements.AfterBonusCard,
            static () => Resolver.Find<IOfferAnalytics>()?.InterstitialAdsCompleted(AdPlacements.AfterBonusCard),
            static () => { });
    }

    public void ResetBonusCooldown() => _adBonusCooldown = AfterClaim;

    protected override void Wake()
    {
        if (Instance != null) Game.Destroy(Object);
        else Game.Shared<Shared>().Instance = this;
    }

    protected override void Update()
    {
        if (_adBonusCooldown > 0) _adBonusCooldown -= Time.Delta;
    }
}
