/*
 * Plans when reminders arrive, hands them to the device and records what was sent.
 * SendNotification moves the arrival to a free time by day, schedules it through LocalNotification
 * and records it in Relevant, which the checks, the report and the spacing read. The registry in
 * the other half of the class owns the reminders themselves, while Relevant knows only those that
 * were sent. Arrival times are kept as seconds of local time, so compare them with LocalNow and
 * not with UTC.
 */
using System.Text;

namespace Spindrift.Engagement;

/// <summary>Manages all reminders and decides when they arrive: by day, not close together, and not too soon.</summary>
public sealed partial class LocalNotificationController
{
    /// <summary>
    /// The day includes 10:00 and excludes 22:00. The least delay is checked after the arrival has
    /// been moved.
    /// </summary>
    public const int DND_USER_HOUR_FROM = 10, DND_USER_HOUR_TO = 22, MIN_DELAY_SECONDS = 600;

    const int SpacingSeconds = 900, SpacingPasses = 4;

    /// <summary>
    /// While false, nothing is sent or scheduled again, but cancelling still works. Setting it to
    /// false does not cancel what is already scheduled.
    /// </summary>
    public bool notificationOn { get; set; }

    /// <summary>The local arrival times of all sent reminders by id.</summary>
    public IReadOnlyDictionary<int, DateTime> Arrivals => Relevant.All.ToDictionary(static node => node.notification.Id, ArrivalOf);

    static long LocalNow => TimeUtils.DateTime2UnixTimeStamp(DateTimeProvider.Now);

    RelevantNotificationsStorage Relevant
    {
        get
        {
            // The field is set before Load runs, so a read of Relevant during loading gets this
            // storage instead of starting a second load.
            if (field is null) (field = new()).Load(this);
            return field;
        }
    }

    public bool SendNotification(int id)
    {
        if (GetNotification(id) is { } description) return SendNotification(description, autosave: true, autoFixDelay: true);
        Log.Error($"Notification with id {id} not exists!");
        return false;
    }

    /// <summary>
    /// Sends a reminder and returns whether it was accepted. If it would arrive too soon, it is cancelled. If no free time is found, an
    /// earlier sending stays valid.
    /// </summary>
    /// <param name="autoFixDelay">Whether to move the reminder out of the night and away from others.</param>
    public bool SendNotification(IPushNotification description, bool autosave, bool autoFixDelay)
    {
        if (!notificationOn) return false;
        var now = DateTimeProvider.Now;
        var arrival = now.AddSeconds(description.Delay);
        if (autoFixDelay && !TryFindRoom(description.Id, ref arrival)) return false;
        // Writes the real delay back to the entry, so a caller that sends it again must first set
        // the delay it wants. For example, 3600 seconds at 21:30 lead to 22:30, which moves to
        // 10:00 the next day and leaves a delay of 45000.
        description.Delay = (long)(arrival - now).TotalSeconds;
        if (description.Delay < MIN_DELAY_SECONDS)
        {
            // Also withdraws an earlier sending of this reminder, unlike the return above, which
            // leaves it in place.
            CancelNotification(description.Id);
            return false;
        }
        LocalNotification.Schedule(description, description.Delay, description.Periodic);
        Record(description, arrival);
        if (autosave) Relevant.Save();
        return true;
    }

    public void RePushNotification(int id)
    {
        // Nothing to do if the recorded arrival matches the wanted one to the second. A reminder
        // without a record gives null, which equals no number, so it is sent.
        if (GetNotification(id) is { } description && Relevant.Get(id)?.arriveTimeStamp == LocalNow + description.Delay) return;
        CancelNotification(id);
        SendNotification(id);
    }

    /// <summary>Sends a built-in reminder again with its original delay, even if it arrives at night.</summary>
    public void RePushForce(int id)
    {
        // GetNotification must come first: it builds the registry, and that fills the collection.
        // Reminders that are not built in have no pristine copy and are left alone.
        if (GetNotification(id) is not { } description || collection.Find(each => each.Id == id) is not { } pristine) return;
        CancelNotification(id);
        description.Delay = pristine.Delay;
        SendNotification(description, autosave: false, autoFixDelay: false);
    }

    public void CancelNotification(int id)
    {
        LocalNotification.CancelNotification(id);
        // This overload drops only the record of the sending. The one that takes a name deletes
        // the reminder from the registry.
        RemoveNotification(id);
    }

    /// <summary>Forgets that a reminder was sent, but does not cancel it on the device.</summary>
    public void RemoveNotification(int id) => Relevant.Remove(id);

    public void CancelAllNotifications()
    {
        // The device is told first, since the ids are lost once the records are removed.
        foreach (var node in Relevant.All) LocalNotification.CancelNotification(node.notification.Id);
        Relevant.RemoveAll();
    }

    /// <summary>Schedules all reminders that have not arrived yet on the device again, at unchanged times.</summary>
    public void SendRelevantNotifications()
    {
        if (!notificationOn) return;
        foreach (var node in Relevant.All)
        {
            var remaining = node.arriveTimeStamp - LocalNow;
            // Reminders whose time has passed are skipped but stay recorded, so CheckIfExpired can
            // still find them.
            if (remaining > 0) LocalNotification.Schedule(node.notification, remaining, node.notification.Periodic);
        }
    }

    /// <summary>
    /// Without a record the comparison with null is false, so a reminder that was never sent or was
    /// cancelled does not count as expired.
    /// </summary>
    public bool CheckIfExpired(int id) => Relevant.Get(id)?.arriveTimeStamp <= LocalNow;

    /// <summary>
    /// Counts arrivals later than now and up to the limit, including the limit itself. One that is
    /// due this very second no longer counts.
    /// </summary>
    public bool HasNotificationArrivingWithin(long seconds)
    {
        var (nodes, now) = (Relevant.All, LocalNow);
        for (var i = 0; i < nodes.Count; i++)
            if (nodes[i].arriveTimeStamp - now is > 0 and var left && left <= seconds) return true;
        return false;
    }

    public string GetScheduledReport()
    {
        var (now, culture) = (DateTimeProvider.Now, StringTools.culture);
        var report = new StringBuilder()
            .Append(culture, $"[Push] Scheduled: {Relevant.All.Count}, notificationOn = {notificationOn}, ")
            .AppendLine(culture, $"now = {now:yyyy-MM-dd HH:mm:ss}");
        foreach (var node in Relevant.All.OrderBy(static node => node.arriveTimeStamp))
        {
            var (push, time, span) = (node.notification, ArrivalOf(node), ArrivalOf(node) - now);
            report.Append(culture, $"{time:yyyy-MM-dd HH:mm} (in {span.Days}d {span.Hours:00}:{span.Minutes:00}) ")
                .AppendLine(culture, $"{push.Name} #{push.Id} system = {LocalNotification.GetSystemStatus(push.Id)}")
                .AppendLine(culture, $"    {push.Title} | {push.Message}");
        }
        return report.ToString();
    }

    static DateTime ArrivalOf(RelevantNotificationNode node) => TimeUtils.UnixTimeStamp2DateTime((int)node.arriveTimeStamp);

    /// <summary>
    /// Moves a time at night to the next 10:00: 09:59 becomes 10:00 of the same day, 22:00 becomes
    /// 10:00 of the next day, and 21:59 stays.
    /// </summary>
    static DateTime ByDay(DateTime time) => time.Hour switch
    {
        < DND_USER_HOUR_FROM => time.Date.AddHours(DND_USER_HOUR_FROM),
        >= DND_USER_HOUR_TO => time.Date.AddDays(1).AddHours(DND_USER_HOUR_FROM),
        _ => time,
    };

    /// <summary>
    /// Moves the time by 15 minutes for each other reminder that is less than 15 minutes away,
    /// until a whole pass changes nothing. One pass is not enough, as a move can land near a
    /// reminder already checked. With others at 12:15 and 12:00, in that order, a wish for 12:00
    /// becomes 12:15 in the first pass and 12:30 in the second, and the third confirms it.
    /// </summary>
    bool TryFindRoom(int id, ref DateTime time)
    {
        time = ByDay(time);
        for (var pass = 0; pass < SpacingPasses; pass++)
        {
            var before = time;
            foreach (var node in Relevant.All)
            {
                var distance = Math.Abs(node.arriveTimeStamp - TimeUtils.DateTime2UnixTimeStamp(time));
                // The reminder's own record is ignored, or sending it again would push it away
                // from itself.
                if (node.notification.Id != id && distance < SpacingSeconds) time = time.AddSeconds(SpacingSeconds);
            }
            if (time == before) return true;
        }
        // Still moving after the last pass. The time has been changed by then, so the caller must
        // not use it.
        return false;
    }

    void Record(IPushNotification description, DateTime arrival)
    {
        // Looked up by name, so sending a reminder again updates its record instead of adding a
        // second one.
        var node = Relevant.All.FirstOrDefault(node => node.notification.Name == description.Name);
        if (node is null) Relevant.Add(node = new(description));
        (node.notification, node.timeStamp) = (description, TimeUtils.GetUnixTimeStamp());
        node.arriveTimeStamp = TimeUtils.DateTime2UnixTimeStamp(arrival);
    }
}
