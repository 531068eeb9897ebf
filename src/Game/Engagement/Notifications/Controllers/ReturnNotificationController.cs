namespace Spindrift.Engagement;

/// <summary>A ladder of reminders to come back, which moves on with the player: each counts from when they were last here.</summary>
public sealed class ReturnNotificationController : BaseNotificationController
{
    static readonly string[] notificationNames = ["return_1d", "return_3d", "return_7d", "return_14d", "return_30d", "return_60d"];

    readonly List<IPushNotification> pushes = [];

    /// <summary>As they were written: every send overwrites an entry's own.</summary>
    readonly List<long> delays = [];

    public void Schedule(RescheduleReason reason)
    {
        for (var i = 0; i < pushes.Count; i++)
        {
            pushes[i].Delay = delays[i];
            Manager!.SendNotification(pushes[i].Id);
        }
    }

    protected override void Initialize()
    {
        foreach (var name in notificationNames)
        {
            if (Manager!.GetNotification(name) is not { } entry || NotificationsCollection.Instance?.Named(name) is not { } written)
            {
                Log.Error($"[Push] Return notification '{name}' is not in NotificationsCollection");
                continue;
            }
            pushes.Add(entry);
            delays.Add(written.Delay);
        }
        Manager!.OnReschedule += Schedule;
        Schedule(RescheduleReason.Start);
    }

    protected override void Destroyed() => Manager?.OnReschedule -= Schedule;
}
