/*
 * Hands reminders straight to the platform's notification service, on a single channel. Callers
 * reach the service through one property, which sets it up on first use, and both send methods end
 * in Schedule, which builds the service's request. Without a service nothing is scheduled and no
 * error is raised.
 */
namespace Spindrift.Engagement;

/// <summary>Schedules reminders on the device directly, without the rules for their times.</summary>
public static class LocalNotification
{
    public const string CHANNEL_NAME = "Notifications", CHANNEL_DESCRIPTION = "Reminders about different events in game";

    const int UsualImportance = 3;

    sealed class State
    {
        public bool initialized;
    }

    static INotificationService? Service
    {
        get
        {
            if (!Game.Shared<State>().initialized) Init();
            return Resolver.Find<INotificationService>();
        }
    }

    /// <summary>
    /// The flag is set only after the service was found and has its channel, so without a service
    /// the next access tries again.
    /// </summary>
    public static void Init()
    {
        if (Resolver.Find<INotificationService>() is not { } service) return;
        service.Initialize();
        if (service.GetChannel(CHANNEL_NAME) is null)
            service.RegisterChannel(new(CHANNEL_NAME, CHANNEL_NAME, CHANNEL_DESCRIPTION, UsualImportance));
        Game.Shared<State>().initialized = true;
    }

    /// <summary>Schedules a reminder. The flags have no effect, since the channel decides about sound, vibration and lights.</summary>
    public static int SendNotification(IPushNotification description, bool sound = true, bool vibrate = true, bool lights = true) =>
        Schedule(description, description.Delay, repeats: false);

    public static int SendRepeatingNotification(IPushNotification description) => Schedule(description, description.Delay, repeats: true);

    public static void CancelNotification(int id) => Service?.Cancel(id);

    public static string GetSystemStatus(int id) => (Service?.StatusOf(id) ?? NotificationStatus.Unavailable).ToString();

    public static void ClearNotifications()
    {
        Service?.CancelAllShown();
        Service?.CancelAllScheduled();
    }

    /// <summary>
    /// Returns the reminder's own id even if there is no service, so the result does not prove that
    /// anything was scheduled.
    /// </summary>
    internal static int Schedule(IPushNotification push, long delay, bool repeats)
    {
        // TimeOut counts only for repeating reminders; a one-off gets a zero interval. Colour
        // bytes become fractions, so 128 turns into about 0.5.
        Service?.Schedule(new(push.Id, CHANNEL_NAME, push.Title, push.Message, Game.Current.Devices.WallClock.GetUtcNow().AddSeconds(delay))
        {
            RepeatInterval = TimeSpan.FromSeconds(repeats ? push.TimeOut : 0),
            Color = new(push.Color.R / 255f, push.Color.G / 255f, push.Color.B / 255f, push.Color.A / 255f),
            LargeIcon = push.Icon,
            SmallIcon = push.SmallIcon,
            AutoCancel = true,
            IntentData = repeats ? null : push.Name,
        });
        return push.Id;
    }
}
