using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// Reminders on a desktop. They appear while the program runs and the player is elsewhere. Those that come due while it is closed, or while
/// the player is looking at it, count as delivered.
/// </summary>
/// <param name="tapped">The name or id of the reminder that started the game.</param>
public sealed class HouseNotifications(string? tapped = null) : INotificationService
{
    const string UsualChannel = "Notifications";

    readonly List<NotificationChannel> _channels = [];
    bool _isAway, _isShowing;

    /// <summary>Shows a title and a text on the desktop.</summary>
    public Action<string, string>? Banner { get; init; }

    /// <summary>Shows a text in the window's title; null removes it.</summary>
    public Action<string?>? Headline { get; init; }

    public IReadOnlyList<PlatformNotification> Scheduled
    {
        get
        {
            if (!_isAway) Book.Deliver(Now);
            return Book.Waiting;
        }
    }

    public NotificationIntent? LaunchIntent => tapped is null ? null
        : Book.All.FirstOrDefault(each => each.IntentData == tapped || $"{each.Id}" == tapped) is { } known
            ? new(known.Id, known.Channel, known.IntentData)
            : new(0, UsualChannel, tapped);

    static DateTimeOffset Now => Game.Current.Devices.WallClock.GetUtcNow();

    /// <summary>Loaded on first use, to keep the start short.</summary>
    ReminderBook Book => field ??= new();

    /// <summary>Delivers what is due. Called by the program's loop, which also runs while a minimised game has no frames.</summary>
    public void Beat(bool isLookedAt)
    {
        if (isLookedAt) CancelAllShown();
        else Book.Deliver(Now, _isAway ? this : null);
        _isAway = !isLookedAt;
    }

    public void Initialize() { }

    public NotificationChannel? GetChannel(string id) => _channels.Find(channel => channel.Id == id);

    public void RegisterChannel(NotificationChannel channel) => _channels.Add(channel);

    public void Schedule(PlatformNotification notification) => Book.Put(notification);

    public void Cancel(int id) => Book.Remove(id);

    public void CancelAllShown()
    {
        if (_isShowing) Headline?.Invoke(null);
        _isShowing = false;
    }

    public void CancelAllScheduled()
    {
        foreach (var each in Scheduled.ToList()) Cancel(each.Id);
    }

    public NotificationStatus StatusOf(int id) => Scheduled.Any(each => each.Id == id) ? NotificationStatus.Scheduled
        : Book.All.Any(each => each.Id == id) ? NotificationStatus.Delivered
        : NotificationStatus.Unknown;

    public Func<NotificationPermission> RequestPermission() => static () => NotificationPermission.Allowed;

    internal void Ring(PlatformNotification due)
    {
        _isShowing = true;
        Banner?.Invoke(due.Title, due.Text);
        Headline?.Invoke(due.Text);
    }
}
