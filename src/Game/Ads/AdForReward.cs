namespace Spindrift.Ads;

/// <summary>
/// An ad for something, for rules that have no button of their own: a ticket, an entry, more time. What may be had, and how often,
/// is the owner's matter; this knows whether an ad is ready or playing, and answers each wish exactly once.
/// </summary>
public sealed class AdForReward
{
    readonly string _placement;
    readonly Action _becameReady;
    bool _isWaiting;

    public AdForReward(string placement) => (_placement, _becameReady) = (placement, BecameReady);

    /// <summary>An ad has begun or ended, or one has become ready after <see cref="IsReady"/> said no.</summary>
    public Action? Changed { get; set; }

    public bool IsWatching { get; private set; }

    /// <summary>Not free: ask on events, not in every frame.</summary>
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

    /// <param name="initiator">The button that was pressed.</param>
    /// <param name="grant">Only for an ad that was watched to its end; before anybody hears of the end.</param>
    /// <param name="done">Whether it was; false at once when none can be watched now.</param>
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
