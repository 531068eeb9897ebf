namespace Spindrift.Engagement;

/// <summary>Synchronises the player's setting for reminders with the server, which may also choose another service to send them.</summary>
public sealed class ServerNotificationUpdater(SimpleNotificationManager manager) : Component
{
    const string NOTIFICATIONS_PROVIDER = "provider", LOCAL_NOTIFICATIONS_STATUS = "local", LOCAL_NOTIFICATION_PROVIDER = "local";

    NotificationServerApi? _api;

    public event Action<string>? OnNotificationProviderReceived;

    static bool isNetworkEnabled => !CustomBuildSettings.Instance.offlineBuild
        && Resolver.Need<GameParameters>().GetBool("network", "enableNotificationSettings", false);

    public void ApplySettingsFromServer(JSONNode answer)
    {
        var provider = answer.ContainsKey(NOTIFICATIONS_PROVIDER) ? answer[NOTIFICATIONS_PROVIDER].Value : "";
        var isOther = provider is not ("" or LOCAL_NOTIFICATION_PROVIDER);
        if (isOther) Events.Tell(OnNotificationProviderReceived, provider);
        manager.NotificationsProvider = isOther ? 1 : 0;
        if (!answer.ContainsKey(LOCAL_NOTIFICATIONS_STATUS)) return;

        // A value that came from the server must not be sent back.
        manager.OnStatusChanged -= OnStatusChanged;
        manager.NotificationOn = answer[LOCAL_NOTIFICATIONS_STATUS].AsBool;
        manager.OnStatusChanged += OnStatusChanged;
    }

    public void SendSettingsToServer()
    {
        if (isNetworkEnabled) _api?.UpdateSettings(new JSONClass { [LOCAL_NOTIFICATIONS_STATUS] = manager.NotificationOn.ToString() });
    }

    /// <summary>Requests the setting only after the manager has started, so as not to delay other requests of the start.</summary>
    protected override void Start()
    {
        if (!isNetworkEnabled || (_api = BaseServerApiManager.Find<NotificationServerApi>()) is null) return;
        manager.OnStatusChanged += OnStatusChanged;
        manager.WhenInitialized(() => _api.GetStatus(ApplySettingsFromServer));
    }

    void OnStatusChanged(bool isOn) => SendSettingsToServer();
}
