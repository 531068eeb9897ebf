namespace Spindrift.Engagement;

/// <summary>A reminder that the device shows while the game is closed.</summary>
public interface IPushNotification
{
    int Id { get; set; }

    /// <summary>Set to a key or to a finished text; read in the player's language.</summary>
    string Message { get; set; }

    /// <inheritdoc cref="Message"/>
    string Title { get; set; }

    /// <summary>Seconds from now. Sending it leaves the delay that it really got.</summary>
    long Delay { get; set; }

    /// <summary>No two have the same.</summary>
    string Name { get; set; }
}

public static class NotificationsCollection
{
    public sealed class SerializedPushNotification : IPushNotification
    {
        public int Id { get; set; }

        public string Message { get => Loc.Get(field); set; } = "";

        public string Title { get => Loc.Get(field); set; } = "";

        public long Delay { get; set; }

        public string Name { get; set; } = "";
    }
}

/// <summary>The device's own service. Where none is connected, reminders are planned and never shown.</summary>
public interface INotificationService
{
    /// <summary>Takes the place of one with the same id.</summary>
    void Schedule(IPushNotification notification);

    void Cancel(int id);
}
