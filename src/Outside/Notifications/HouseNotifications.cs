using Spindrift.Core;
using Spindrift.Engine;

namespace Spindrift.Outside;

/// <summary>
/// Reminders on a desktop. They ring while the program runs and the player is elsewhere; what comes due while the program is closed, or
/// before the player's eyes, counts as delivered.
/// </summary>
/// <param name="tapped">The name or id of the reminder that has started the game.</param>
public sealed class HouseNotifications(string? tapped = null) : INotificationService
{
    const string UsualChannel = "Notifications";

    readonly List<NotificationChannel> _channels = [];
    bool _isAway, _isShowing;

    /// <summary>Shows a title and a text on the desktop.</summary>
    public Action<string, string>? Banner { get; init; }

    /// <summary>Puts a text into the window's title; null takes it out again.</summary>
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

    /// <summary>Read when first needed: the start has no time for it.</summary>
    ReminderBook Book => field ??= new();

    /// <summary>For the program's loop, which also turns while a minimised game plays no frames.</summary>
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
