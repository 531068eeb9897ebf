using Spindrift.Engine;

namespace Spindrift.Core;

/// <summary>The device's own service for reminders. Where none is connected, they are planned and never shown.</summary>
public interface INotificationService
{
    /// <summary>The one whose tap has started the game, if any.</summary>
    NotificationIntent? LaunchIntent { get; }

    void Initialize();

    /// <summary>Null for an id that was not registered.</summary>
    NotificationChannel? GetChannel(string id);

    void RegisterChannel(NotificationChannel channel);

    /// <summary>Takes the place of one with the same id.</summary>
    void Schedule(PlatformNotification notification);

    void Cancel(int id);

    void CancelAllShown();

    void CancelAllScheduled();

    NotificationStatus StatusOf(int id);

    /// <summary>Asks the player, and gives what tells how that stands. It may throw.</summary>
    Func<NotificationPermission> RequestPermission();
}

/// <param name="Importance">0 none, 2 low, 3 usual, 4 high.</param>
public sealed record NotificationChannel(string Id, string Name, string Description, int Importance);

public sealed record NotificationIntent(int Id, string Channel, string? IntentData);

/// <param name="FireTime">By the device's clock, not the game's.</param>
public sealed record PlatformNotification(int Id, string Channel, string Title, string Text, DateTimeOffset FireTime)
{
    /// <summary>Zero for one that comes once.</summary>
    public TimeSpan RepeatInterval { get; init; }

    public Color Color { get; init; }

    public string LargeIcon { get; init; } = "";

    public string SmallIcon { get; init; } = "";

    /// <summary>A tap takes it away.</summary>
    public bool AutoCancel { get; init; }

    /// <summary>What a game that it starts is told.</summary>
    public string? IntentData { get; init; }
}

public enum NotificationStatus
{
    Unavailable,
    Unknown,
    Scheduled,
    Delivered,
}

/// <summary>Stored by its number.</summary>
public enum NotificationPermission
{
    NotRequested = 0,
    Allowed = 1,
    Denied = 2,
    DeniedDontAskAgain = 3,
    Pending = 4,
    BlockedForApp = 5,
}
