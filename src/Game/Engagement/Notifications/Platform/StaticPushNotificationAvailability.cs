namespace Spindrift.Engagement;

public static class StaticPushNotificationAvailability
{
    /// <summary>The device has a service for reminders, and has allowed them.</summary>
    public static bool ArePushNotificationsAvailable =>
        Resolver.Find<INotificationService>() != null && Permission == NotificationPermission.Allowed;

    /// <summary>The device's last answer.</summary>
    internal static NotificationPermission Permission
    {
        get => (NotificationPermission)Preferences.GetInt(SimpleNotificationManager.NOTIFICATIONS_RESULT_PREF_KEY);
        set => Preferences.Set(SimpleNotificationManager.NOTIFICATIONS_RESULT_PREF_KEY, (int)value);
    }

    /// <summary>A desktop has no page of settings for a program, so the service is asked once more.</summary>
    public static void AskForPermission()
    {
        if (!ArePushNotificationsAvailable && Resolver.Find<INotificationService>() is { } service)
            Permission = service.RequestPermission()();
    }
}
