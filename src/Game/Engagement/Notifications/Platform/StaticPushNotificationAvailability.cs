namespace Spindrift.Engagement;

public static class StaticPushNotificationAvailability
{
    /// <summary>Whether the device can show reminders and permits them.</summary>
    public static bool ArePushNotificationsAvailable =>
        Resolver.Find<INotificationService>() != null && Permission == NotificationPermission.Allowed;

    /// <summary>The last answer of the device to a request for permission.</summary>
    internal static NotificationPermission Permission
    {
        get => (NotificationPermission)Preferences.GetInt(SimpleNotificationManager.NOTIFICATIONS_RESULT_PREF_KEY);
        set => Preferences.Set(SimpleNotificationManager.NOTIFICATIONS_RESULT_PREF_KEY, (int)value);
    }

    /// <summary>Requests permission again. Desktops have no page of settings for a single program that could be opened instead.</summary>
    public static void AskForPermission()
    {
        if (!ArePushNotificationsAvailable && Resolver.Find<INotificationService>() is { } service)
            Permission = service.RequestPermission()();
    }
}
