namespace Spindrift.Engagement;

/// <summary>The built-in reminders. Their names must be unique.</summary>
public sealed partial class NotificationsCollection : SingletonDatasheet<NotificationsCollection>
{
    public List<SerializedPushNotification> pushNotifications = [];
    public List<RandomSerializedPushNotification> randomPushNotifications = [];

    public SerializedPushNotification? Named(string name) =>
        pushNotifications.Find(each => each.Name == name) ?? randomPushNotifications.Find(each => each.Name == name);

    /// <summary>The released reminders. "1day" to "3day" are left out, or five reminders would arrive within an hour.</summary>
    internal static NotificationsCollection Shipped()
    {
        return new()
        {
            pushNotifications =
            [
                Plain(LifeNotificationController.lifeNotinicationName, days: 0),
                Plain("return_3d", 3), Plain("return_7d", 7), Plain("return_14d", 14), Plain("return_30d", 30), Plain("return_60d", 60),
            ],

            // The most frequent reminder has several texts.
            randomPushNotifications =
                [new() { Name = "return_1d", Delay = TimeUtils.DAY_SECONDS, locPrefix = "push_return_1d", count = 3 }],
        };

        static SerializedPushNotification Plain(string name, int days) =>
            new() { Name = name, Title = $"push_{name}_title", Message = $"push_{name}", Delay = days * TimeUtils.DAY_SECONDS };
    }
}
