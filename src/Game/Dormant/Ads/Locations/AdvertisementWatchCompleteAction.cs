namespace Spindrift.Dormant;

/// <summary>Base of actions that a button runs before its ad and after it.</summary>
public abstract class AdvertisementWatchCompleteAction : Component
{
    public virtual void OnBeforeAdShow() { }

    public abstract void OnWatchSuccessfullyComplete();

    public abstract void OnWatchFailed();
}

public sealed class InvokeEventAdsAction : AdvertisementWatchCompleteAction
{
    /// <summary>Raised with whether the ad was watched.</summary>
    public event Action<bool>? Success;

    public override void OnWatchSuccessfullyComplete() => Events.Tell(Success, true);

    public override void OnWatchFailed() => Events.Tell(Success, false);
}
