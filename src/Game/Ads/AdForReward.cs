namespace Spindrift.Ads;

/// <summary>
/// An ad in return for something that has no button of its own: a ticket, an entry, more time. The owner decides what is given and how
/// often; this class knows whether an ad is ready or playing, and answers each request exactly once.
/// </summary>
public sealed class AdForReward
{
    readonly string _placement;
    readonly Action _becameReady;
    bool _isWaiting;

    public AdForReward(string placement) => (_placement, _becameReady) = (placement, BecameReady);

    /// <summary>Called when an ad has begun or ended, and when one becomes ready after <see cref="IsReady"/> returned false.</summary>
    public Action? Changed { get; set; }

    public bool IsWatching { get; private set; }

    /// <summary>Whether an ad can be shown now. This asks the network, so read it on events, not in every frame.</summary>
    public bool IsReady
    {
        get
        {
            if (RewardedManager.Instance is not { } ads) return false;
            if (ads.HasReadyAds(_placement, _isWaiting ? null : _becameReady)) return true;
            _isWaiting = true;
            return false;
        }
    }

    public bool CanWatch => !IsWatching && IsReady;

    /// <summary>Shows an ad.</summary>
    /// <param name="initiator">The button that was pressed.</param>
    /// <param name="grant">Gives the reward. Called only for an ad that was watched to its end, before anything else is told of it.</param>
    /// <param name="done">Told whether the ad was watched to its end; false at once when none can be shown now.</param>
    public void Watch(SceneObject? initiator, Action? grant, Action<bool>? done = null)
    {
        if (!CanWatch)
        {
            done?.Invoke(false);
            return;
        }
        IsWatching = true;
        Events.Tell(Changed);
        RewardedManager.Instance!.ShowRewarded(_placement, initiator, () => End(true), () => End(false));

        void End(bool isWatched)
        {
            IsWatching = false;
            if (isWatched) Events.Tell(grant);
            Events.Tell(Changed);
            done?.Invoke(isWatched);
        }
    }

    void BecameReady()
    {
        _isWaiting = false;
        Events.Tell(Changed);
    }
}
