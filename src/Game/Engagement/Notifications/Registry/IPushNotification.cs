namespace Spindrift.Engagement;

/// <summary>A reminder that the device shows while the player is away.</summary>
public interface IPushNotification
{
    NotificationExpiredAction? expiredAction { get; set; }

    /// <summary>0 until the registry has given it one.</summary>
    int Id { get; set; }

    /// <summary>Set to a key or to a finished text; read in the player's language.</summary>
    string Message { get; set; }

    /// <inheritdoc cref="Message"/>
    string Title { get; set; }

    /// <summary>Seconds from now. Sending it leaves the delay that it really got.</summary>
    long Delay { get; set; }

    bool Periodic { get; set; }

    /// <summary>Seconds between the turns of a periodic one.</summary>
    long TimeOut { get; set; }

    /// <summary>No two have the same. A game that one starts is told this name.</summary>
    string Name { get; set; }

    NotificationColor Color { get; set; }

    bool Sound { get; set; }

    bool Vibrate { get; set; }

    bool Lights { get; set; }

    string Icon { get; set; }

    string SmallIcon { get; set; }
}

public readonly record struct NotificationColor(byte R, byte G, byte B, byte A = 255);
