namespace Spindrift.Engagement;

/// <summary>A series of reminders to return to the game. Their delays always count from the player's last visit.</summary>
public sealed class ReturnNotificationController : BaseNotificationController
{
    static readonly string[] notificationNames = ["return_1d", "return_3d", "return_7d", "return_14d", "return_30d", "return_60d"];

    readonly List<IPushNotification> pushes = [];

    /// <summary>The original delays, since sending changes those of the entries.</summary>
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
