namespace Spindrift.Gameplay;

/// <summary>What is reported about the offers of a run and the ads that pay for them.</summary>
public interface IOfferAnalytics
{
    /// <summary>The player asked for the ad.</summary>
    void RewardAdsStarted(string placement);

    void RewardAdsCompleted(string placement);

    void InterstitialAdsStarted(string placement);

    void InterstitialAdsCompleted(string placement);

    /// <summary>An offer of cards was refreshed for nothing.</summary>
    void RefreshDeck();

    void ReviveByGems();
}
