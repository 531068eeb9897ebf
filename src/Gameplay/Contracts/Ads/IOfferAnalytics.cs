namespace Spindrift.Gameplay;

/// <summary>Reports the offers of a run and the ads that pay for them.</summary>
public interface IOfferAnalytics
{
    /// <summary>Reports that the player asked for a rewarded ad.</summary>
    void RewardAdsStarted(string placement);

    void RewardAdsCompleted(string placement);

    void InterstitialAdsStarted(string placement);

    void InterstitialAdsCompleted(string placement);

    /// <summary>Reports that an offer of cards was refreshed for free.</summary>
    void RefreshDeck();

    void ReviveByGems();
}
