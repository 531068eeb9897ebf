namespace Spindrift.Engagement;

/// <summary>Reminds the player when all lives have been restored.</summary>
public sealed class LifeNotificationController : BaseNotificationController
{
    public const string lifeNotinicationName = "lives_restored";

    const int MINIMUM_DELAY_IN_MINUTES = 10;

    /// <summary>Whether the game shows lives. If not, the reminder is only cancelled.</summary>
    public bool playerSeesLives = true;

    IPushNotification? _push;
    ResourceTimer? _timer;
    bool _isUpdatePending;

    /// <summary>Updates the reminder in the next frame, once for all changes of the current one.</summary>
    public void UpdateNotificationStatus()
    {
        if (_push != null && !_isUpdatePending) Run(UpdateSoon(_push.Id));
    }

    /// <summary>Whether it takes long enough to restore all lives. If so, also sets the delay of the reminder.</summary>
    public bool CheckNotificationStatus()
    {
        if (!playerSeesLives || _push is null || _timer is not { IsActive: true, ResourceUserData: var lives }) return false;
        var fullTime = (long)_timer.TimeToRestore.TotalSeconds
            + Math.Max(0, lives.IncrementalMaxValue - lives.Value - 1) * lives.RestorePeriod;
        if (fullTime <= MINIMUM_DELAY_IN_MINUTES * TimeUtils.MINUTE_SECONDS) return false;
        (_push.Delay, _push.TimeOut, _push.Periodic) = (fullTime, fullTime, false);
        return true;
    }

    protected override void Initialize()
    {
        _push = Manager!.GetNotification(lifeNotinicationName);
        _timer = Resolver.Find<BaseResourcesController>()?.GetTimer(GEM.Resources.LifeResourceName);
        _timer?.OnTimerStateChanged += UpdateNotificationStatus;
        UpdateNotificationStatus();
    }

    protected override void Destroyed() => _timer?.OnTimerStateChanged -= UpdateNotificationStatus;

    IEnumerator UpdateSoon(int id)
    {
        _isUpdatePending = true;
        yield return null;
        _isUpdatePending = false;
        if (CheckNotificationStatus()) Manager!.SendNotification(id);
        else Manager!.CancelNotification(id);
    }
}
