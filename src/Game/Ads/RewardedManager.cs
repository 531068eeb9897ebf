namespace Spindrift.Ads;

/// <summary>The screens of a level ask here for ads that pay. Without an ad network none is ever ready.</summary>
public sealed class RewardedManager : Component
{
    sealed class Shared
    {
        public RewardedManager? Instance;
    }

    public static RewardedManager? Instance => Game.Shared<Shared>().Instance.Live();

    /// <summary>VIP players are granted rewards without an ad, but only so many a day.</summary>
    public static bool IsVipLimited(string placement) => Resolver.Find<IVipAutoRewards>()?.IsLimited(placement) ?? false;

    /// <summary>When none is ready, the callback tells once of the first that is.</summary>
    public bool HasReadyAds(string placement, Action? onBecameReady) =>
        Resolver.Find<IRewardedManager>()?.HasReadyAds(placement, onBecameReady) ?? false;

    /// <summary>Calls back exactly once.</summary>
    public void ShowRewarded(string placement, SceneObject? initiator, Action onCompleted, Action onFailed)
    {
        if (Resolver.Find<IRewardedManager>() is { } ads) ads.ShowRewarded(placement, initiator, onCompleted, onFailed);
        else onFailed();
    }

    protected override void Wake()
    {
        if (Instance != null) Game.Destroy(Object);
        else Game.Shared<Shared>().Instance = this;
    }
}
