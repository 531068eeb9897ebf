namespace Spindrift.Gameplay;

public interface IInterstitialManager
{
    void ShowInterstitial(string placement, Action done, Action failure);

    /// <summary>Whether the player is free of forced ads.</summary>
    bool BoughtNoAds();
}
