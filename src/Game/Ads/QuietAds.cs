namespace Spindrift.Ads;

/// <summary>Stands between the game and its ad network: the game is silent from the call for an ad until the answer.</summary>
static class QuietAds
{
    internal static void Install()
    {
        if (Resolver.Find<IRewardedManager>() is { } rewarded) Resolver.D!.Register<IRewardedManager>(new Rewarded(rewarded));
        if (Resolver.Find<IInterstitialManager>() is { } forced) Resolver.D!.Register<IInterstitialManager>(new Interstitials(forced));
    }

    /// <summary>Each ad holds the silence by itself, so one that is refused does not end that of another.</summary>
    static void Show(Action<Action, Action> show, Action success, Action failure)
    {
        var ad = new object();
        Action unmute = () => AudioManager.Instance?.UnmuteTemporary(ad);
        AudioManager.Instance?.MuteTemporary(ad);
        try
        {
            show(unmute + success, unmute + failure);
        }
        catch
        {
            unmute();
            throw;
        }
    }

    sealed class Rewarded(IRewardedManager network) : IRewardedManager
    {
        public bool HasReadyAds(string placement, Action? ready) => network.HasReadyAds(placement, ready);

        public void ShowRewarded(string placement, SceneObject? initiator, Action success, Action failure) =>
            Show((paid, failed) => network.ShowRewarded(placement, initiator, paid, failed), success, failure);
    }

    sealed class Interstitials(IInterstitialManager network) : IInterstitialManager
    {
        public void ShowInterstitial(string placement, Action done, Action failure) =>
            Show((shown, failed) => network.ShowInterstitial(placement, shown, failed), done, failure);

        public bool BoughtNoAds() => network.BoughtNoAds();
    }
}
