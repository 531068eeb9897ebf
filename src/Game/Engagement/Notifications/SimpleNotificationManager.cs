namespace Spindrift.Engagement;

public enum RescheduleReason
{
    Start = 0,
    Pause = 1,
    Periodic = 2,
    Imminent = 3,
    SettingsChanged = 4,
}

/// <summary>Follows the player's setting, and tells the features when to plan their reminders anew.</summary>
public sealed class SimpleNotificationManager(LocalNotificationController controller, GameSettings settings) : Component, ISceneComponent
{
    const float RESCHEDULE_PERIOD = 3600, RESCHEDULE_CHECK_PERIOD = 60;
    const int ImminentSeconds = LocalNotificationController.MIN_DELAY_SECONDS;

    double _lastCheckTime, _lastRescheduleTime, _lastImminentRescheduleTime = double.MinValue;

    /// <summary>Only while notifications are switched on.</summary>
    public event Action<RescheduleReason>? OnReschedule;

    public bool NotificationOn { get => settings.NotificationOn; set => settings.NotificationOn = value; }

    public IPushNotification AddNotification(IPushNotification description) => controller.AddNotification(description);

    public bool SendNotification(int id) => controller.SendNotification(id);

    public void CancelNotification(int id) => controller.CancelNotification(id);

    protected override void Wake()
    {
        SceneComponentProvider.RegisterComponent(typeof(SimpleNotificationManager), this);
        this.Follow(ApplyNotificationsSettings).Language()
            .Event(apply => settings.notificationChangeEventHandler += apply, apply => settings.notificationChangeEventHandler -= apply);
    }

    protected override void Update()
    {
        var now = Time.UnscaledNow;
        if (now < _lastCheckTime + RESCHEDULE_CHECK_PERIOD) return;
        _lastCheckTime = now;
        if (now >= _lastRescheduleTime + RESCHEDULE_PERIOD)
        {
            Reschedule(RescheduleReason.Periodic);
        }
        else if (now >= _lastImminentRescheduleTime + ImminentSeconds && controller.HasNotificationArrivingWithin(ImminentSeconds))
        {
            _lastImminentRescheduleTime = now;
            Reschedule(RescheduleReason.Imminent);
        }
    }

    protected override void Paused(bool paused)
    {
        if (paused) Reschedule(RescheduleReason.Pause);
    }

    void ApplyNotificationsSettings()
    {
        controller.notificationOn = NotificationOn;
        if (!NotificationOn) controller.CancelAllNotifications();
        Reschedule(RescheduleReason.SettingsChanged);
    }

    void Reschedule(RescheduleReason reason)
    {
        _lastRescheduleTime = Time.UnscaledNow;
        if (controller.notificationOn) Events.Tell(OnReschedule, reason);
    }
}

/// <summary>Base of what plans a feature's reminders. In a scene without a manager it does nothing.</summary>
public abstract class BaseNotificationController : Component
{
    protected SimpleNotificationManager? Manager { get; private set; }

    protected virtual void Initialize() { }

    protected sealed override void Start()
    {
        if ((Manager = S.DI<SimpleNotificationManager>()) != null) Initialize();
    }
}
