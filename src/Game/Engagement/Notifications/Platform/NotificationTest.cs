/*
 * Builds a gallery page whose buttons send or cancel reminders through LocalNotification, without
 * the registry or its collection.
 */
namespace Spindrift.Engagement;

/// <summary>Gallery: schedules reminders that arrive within seconds. They appear only after the window has lost the focus.</summary>
static class NotificationTest
{
    internal static SceneObject Build() => GalleryStage.Showing(new Column { Spacing = 40 }.At(140, 200, 800, 1520,
        Line("30 SECONDS", static () => Send(id: 1, delay: 30)),
        Line("5 SECONDS BIG ICON", static () => Send(id: 2, delay: 15)),
        Line("EVERY 5 SECONDS", static () => Send(id: 3, delay: 3)),
        Line("STOP", static () => LocalNotification.CancelNotification(3))));

    static SceneObject Line(string text, Action pressed) => new PushButton(text, pressed) { Tones = Tones.Neutral }.In(Box.Across(340));

    /// <summary>
    /// The ids are fixed by the buttons, which is how STOP can cancel reminder 3. Name stays empty,
    /// so these reminders carry no name as intent data.
    /// </summary>
    static void Send(int id, int delay) => LocalNotification.SendNotification(new NotificationsCollection.SerializedPushNotification
    {
        Id = id, Delay = delay, Title = "Title", Message = "Long message text", Color = new(255, 68, 68),
    });
}
