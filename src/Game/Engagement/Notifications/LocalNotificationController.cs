namespace Spindrift.Engagement;

/// <summary>Knows all reminders, and decides when they come: by day, not close together, and not at once.</summary>
public sealed class LocalNotificationController
{
    public const int DND_USER_HOUR_FROM = 10, DND_USER_HOUR_TO = 22, MIN_DELAY_SECONDS = 600;

    const int SpacingSeconds = 900, SpacingPasses = 4;

    readonly Dictionary<int, IPushNotification> _registry = [];
    readonly Dictionary<int, DateTime> _arrivals = [];

    public bool notificationOn { get; set; }

    /// <summary>Of those that are scheduled, by id, in local time.</summary>
    public IReadOnlyDictionary<int, DateTime> Arrivals => _arrivals;

    /// <summary>Answers the one that is registered, which is an earlier one if that has the same id.</summary>
    public IPushNotification AddNotification(IPushNotification description) =>
        _registry.TryAdd(description.Id, description) ? description : _registry[description.Id];

    public bool SendNotification(int id)
    {
        if (!_registry.TryGetValue(id, out var notification))
        {
            Log.Error($"Notification with id {id} not exists!");
            return false;
        }
        var now = DateTimeProvider.Now;
        if (!notificationOn || Spaced(id, ByDay(now.AddSeconds(notification.Delay))) is not { } arrival) return false;
        notification.Delay = (long)(arrival - now).TotalSeconds;
        if (notification.Delay < MIN_DELAY_SECONDS)
        {
            CancelNotification(id);
            return false;
        }
        Resolver.Find<INotificationService>()?.Schedule(notification);
        _arrivals[id] = arrival;
        return true;
    }

    public void CancelNotification(int id)
    {
        Resolver.Find<INotificationService>()?.Cancel(id);
        _arrivals.Remove(id);
    }

    public void CancelAllNotifications()
    {
        foreach (var id in _registry.Keys) CancelNotification(id);
    }

    public bool HasNotificationArrivingWithin(long seconds)
    {
        foreach (var arrival in _arrivals.Values)
            if ((arrival - DateTimeProvider.Now).TotalSeconds is > 0 and var left && left <= seconds) return true;
        return false;
    }

    static DateTime ByDay(DateTime time) => time.Hour switch
    {
        < DND_USER_HOUR_FROM => time.Date.AddHours(DND_USER_HOUR_FROM),
        >= DND_USER_HOUR_TO => time.Date.AddDays(1).AddHours(DND_USER_HOUR_FROM),
        _ => time,
    };

    /// <summary>Null when no room is found.</summary>
    DateTime? Spaced(int id, DateTime time)
    {
        for (var pass = 0; pass < SpacingPasses; pass++)
        {
            var before = time;
            foreach (var (other, arrival) in _arrivals)
                if (other != id && Math.Abs((arrival - time).TotalSeconds) < SpacingSeconds) time = time.AddSeconds(SpacingSeconds);
            if (time == before) return time;
        }
        return null;
    }
}
