using static Spindrift.Core.NotificationPermission;

namespace Spindrift.Engagement;

public enum RescheduleReason
{
    Start = 0,
    Pause = 1,
    Periodic = 2,
    Imminent = 3,
    SettingsChanged = 4,
}

/// <summary>
/// Applies the player's setting for reminders, and tells features when to schedule theirs again. It starts with the first lobby and then
/// works in all scenes, since players may leave in the middle of a run.
/// </summary>
public sealed class SimpleNotificationManager(LocalNotificationController controller, GameSettings settings) : Component
{
    public const string NOTIFICATIONS_RESULT_PREF_KEY = "NotificationsPermissionResult";

    const int PERMISSION_REQUEST_ATTEMPTS = 3, ImminentSeconds = LocalNotificationController.MIN_DELAY_SECONDS;
    const float PERMISSION_REQUEST_RETRY_DELAY = 1, RESCHEDULE_PERIOD = 3600, RESCHEDULE_CHECK_PERIOD = 60;

    static readonly string[] startNotificationsNames = ["1day", "2day", "3day", LifeNotificationController.lifeNotinicationName];

    public List<NotificationExpiredAction> ExpiredActions = [];

    /// <summary>Variables of the dialogues that reminders use. When one changes, the reminders of the start are sent again.</summary>
    public string[] interestingVariables = [];

    /// <summary>Ids of reminders that have arrived and whose action has not finished yet.</summary>
    readonly HashSet<int> _acting = [];

    Action? _whenInitialized;
    double _lastCheckTime, lastRescheduleTime, lastImminentRescheduleTime = double.MinValue;
    bool _isAway;

    public event Action<bool>? OnStatusChanged;

    /// <summary>Raised when reminders should be scheduled again. Only while they are switched on.</summary>
    public event Action<RescheduleReason>? OnReschedule;

    public bool Initialized { get; private set; }

    public bool NotificationOn
    {
        get => settings.NotificationOn;
        set
        {
            if (value == NotificationOn) ApplyNotificationsSettings();
            else settings.NotificationOn = value;
        }
    }

    /// <summary>0 when the game sends the reminders, otherwise another service does. It is 0 until the server has answered.</summary>
    public int NotificationsProvider
    {
        get;
        set
        {
            settings.NotificationsProvider = field = value;
            ApplyNotificationsSettings();
        }
    }

    public IPushNotification AddNotification(IPushNotification description) => controller.AddNotification(description);

    public void WaitAndAddNotification(IPushNotification description) => WhenInitialized(() => AddNotification(description));

    public IPushNotification? GetNotification(int id) => controller.GetNotification(id);

    public IPushNotification? GetNotification(string name) => controller.GetNotification(name);

    /// <summary>
    /// Sends a reminder. Before the manager is initialised this is delayed, and returns false. Also returns false while the reminder's
    /// reward is still pending: if the player leaves before getting it, the next start must find the reminder again.
    /// </summary>
    public bool SendNotification(int id)
    {
        if (Initialized) return !_acting.Contains(id) && controller.SendNotification(id);
        WhenInitialized(() => SendNotification(id));
        return false;
    }

    /// <summary>Schedules a reminder for a local time, or cancels it if the time is null. A time in the past changes nothing.</summary>
    public void Remind(IPushNotification description, DateTime? at)
    {
        if (at < DateTimeProvider.Now) return;
        var entry = AddNotification(description);
        if (at is not { } time)
        {
            CancelNotification(entry.Id);
            return;
        }
        entry.Delay = (long)DateTimeProvider.Until(time).TotalSeconds;
        SendNotification(entry.Id);
    }

    public void CancelNotification(int id) => WhenInitialized(() => controller.CancelNotification(id));

    public void RePushNotification(int id) => controller.RePushNotification(id);

    internal void WhenInitialized(Action action)
    {
        if (Initialized) action();
        else _whenInitialized += action;
    }

    protected override void Wake()
    {
        controller.notificationOn = NotificationOn;     // Timed events schedule their reminders before the lobby opens.
        settings.notificationChangeEventHandler += () =>
        {
            ApplyNotificationsSettings();
            Events.Tell(OnStatusChanged, NotificationOn);
        };
    }

    protected override void Start() => Run(StartUp());

    /// <summary>Reschedules now and then, but not while the player is away, as that would postpone imminent reminders forever.</summary>
    protected override void Update()
    {
        var now = Time.Real;
        if (!Initialized || _isAway || now < _lastCheckTime + RESCHEDULE_CHECK_PERIOD) return;
        _lastCheckTime = now;
        if (now >= lastRescheduleTime + RESCHEDULE_PERIOD)
        {
            Reschedule(RescheduleReason.Periodic);
        }
        else if (now >= lastImminentRescheduleTime + ImminentSeconds && controller.HasNotificationArrivingWithin(ImminentSeconds))
        {
            lastImminentRescheduleTime = now;
            Reschedule(RescheduleReason.Imminent);
        }
    }

    protected override void Paused(bool paused) => NoteAbsence();

    protected override void Focused(bool focused) => NoteAbsence();

    /// <summary>Handles the loss of focus and the pause. Leaving the game usually causes both, but only the first one counts.</summary>
    void NoteAbsence()
    {
        var wasAway = _isAway;
        _isAway = Game.IsPaused || !Game.HasFocus;
        if (_isAway && !wasAway && Initialized) Reschedule(RescheduleReason.Pause);
    }

    IEnumerator StartUp()
    {
        var scenes = Resolver.Need<SceneLoaderManager>();
        while (scenes is not { sceneLoading: false, ActiveSceneType: SceneType.Lobby }) yield return null;
        yield return null;      // The lobby's first frames must not be slowed down by this.
        yield return null;
        yield return AskPermission();
        var dialogues = Resolver.Find<IDialoguesModule>();
        dialogues?.LuaVariableChanged += OnVariableChanged;
        ApplyNotificationsSettings();
        foreach (var name in interestingVariables) controller.SetVariable(name, dialogues?.GetLuaString(name) ?? "");
        RunExpiredActions();
        foreach (var push in StartNotifications())
            if (!controller.CheckIfExpired(push.Id) || !ExpiredActions.Exists(action => action.id == push.Id)) RePushNotification(push.Id);
        Loc.LanguageChanged += ApplyNotificationsSettings;
        (Initialized, lastRescheduleTime, _lastCheckTime) = (true, Time.Real, Time.Real);
        Events.Tell(_whenInitialized);
        _whenInitialized = null;
    }

    IEnumerator AskPermission()
    {
        if (StaticPushNotificationAvailability.Permission is DeniedDontAskAgain or BlockedForApp) yield break;
        if (Resolver.Find<INotificationService>() is not { } service) yield break;
        for (var attempt = 1; attempt <= PERMISSION_REQUEST_ATTEMPTS; attempt++)
        {
            if (attempt > 1) yield return Wait.RealSeconds(PERMISSION_REQUEST_RETRY_DELAY);
            while (!Game.HasFocus) yield return null;
            if (TryRequest(service, attempt) is not { } status) continue;
            while (status() == Pending) yield return null;
            StaticPushNotificationAvailability.Permission = status();
            if (status() is Denied or DeniedDontAskAgain) NotificationOn = false;
            yield break;
        }
    }

    static Func<NotificationPermission>? TryRequest(INotificationService service, int attempt)
    {
        try
        {
            return service.RequestPermission();
        }
        catch (Exception e)
        {
            Log.Warning($"[SimpleNotificationManager] Notification permission request failed (attempt {attempt}): {e.Message}");
            return null;
        }
    }

    /// <summary>Runs the actions of reminders that have arrived. Of several rewards only the largest is given.</summary>
    void RunExpiredActions()
    {
        NotificationExpiredAwardAction? largest = null;
        foreach (var action in ExpiredActions)
        {
            if (action.notificationName != null) action.id = GetNotification(action.notificationName)?.Id ?? 0;
            if (!controller.CheckIfExpired(action.id)) continue;
            if (action is not NotificationExpiredAwardAction award)
            {
                Do(action);
                continue;
            }
            var loser = award;
            if (largest is null || award.awardCount > largest.awardCount) (loser, largest) = (largest, award);
            if (loser != null) RePushNotification(loser.id);
        }
        if (largest != null) Do(largest);

        void Do(NotificationExpiredAction action)
        {
            if (action.Object is null) Object.Add(action);
            _acting.Add(action.id);
            action.DoAction(() =>
            {
                _acting.Remove(action.id);
                RePushNotification(action.id);
            });
        }
    }

    IEnumerable<IPushNotification> StartNotifications() => startNotificationsNames.Select(GetNotification).OfType<IPushNotification>();

    void OnVariableChanged(string name)
    {
        if (!interestingVariables.Contains(name)) return;
        controller.SetVariable(name, Resolver.Need<IDialoguesModule>().GetLuaString(name));
        foreach (var push in StartNotifications()) RePushNotification(push.Id);
    }

    void ApplyNotificationsSettings()
    {
        controller.notificationOn = NotificationOn;
        if (!NotificationOn || NotificationsProvider != 0) controller.CancelAllNotifications();
        else controller.SendRelevantNotifications();
        if (Initialized) Reschedule(RescheduleReason.SettingsChanged);
    }

    void Reschedule(RescheduleReason reason)
    {
        lastRescheduleTime = Time.Real;
        if (controller.notificationOn) Events.Tell(OnReschedule, reason);
    }
}
