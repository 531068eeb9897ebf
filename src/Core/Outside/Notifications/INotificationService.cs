using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The device's service for reminders. Without one they are planned but never shown.</summary>
public interface INotificationService
{
    /// <summary>The notification whose tap has started the game, or null.</summary>
    NotificationIntent? LaunchIntent { get; }

    void Initialize();

    /// <summary>A registered channel, or null.</summary>
    NotificationChannel? GetChannel(string id);

    void RegisterChannel(NotificationChannel channel);

    /// <summary>Schedules a notification, which replaces one with the same id.</summary>
    void Schedule(PlatformNotification notification);

    void Cancel(int id);

    void CancelAllShown();

    void CancelAllScheduled();

    NotificationStatus StatusOf(int id);

    /// <summary>Asks the player for permission. The returned function gives the current state, and may throw.</summary>
    Func<NotificationPermission> RequestPermission();
}

/// <param name="Importance">0 for none, 2 low, 3 normal, 4 high.</param>
public sealed record NotificationChannel(string Id, string Name, string Description, int Importance);

public sealed record NotificationIntent(int Id, string Channel, string? IntentData);

/// <param name="FireTime">The time by the device's clock, not the game's.</param>
public sealed record PlatformNotification(int Id, string Channel, string Title, string Text, DateTimeOffset FireTime)
{
    /// <summary>The time between repetitions; zero for none.</summary>
    public TimeSpan RepeatInterval { get; init; }

    public Color Color { get; init; }

    public string LargeIcon { get; init; } = "";

    public string SmallIcon { get; init; } = "";

    /// <summary>Whether a tap removes it.</summary>
    public bool AutoCancel { get; init; }

    /// <summary>Data for the game if the notification starts it.</summary>
    public string? IntentData { get; init; }
}

public enum NotificationStatus
{
    Unavailable,
    Unknown,
    Scheduled,
    Delivered,
}

/// <summary>The player's answer to the question for permission. Stored by number.</summary>
public enum NotificationPermission
{
    NotRequested = 0,
    Allowed = 1,
    Denied = 2,
    DeniedDontAskAgain = 3,
    Pending = 4,
    BlockedForApp = 5,
}
