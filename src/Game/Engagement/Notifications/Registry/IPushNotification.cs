namespace Spindrift.Engagement;

/// <summary>A reminder that the device shows while the player is away.</summary>
public interface IPushNotification
{
    NotificationExpiredAction? expiredAction { get; set; }

    /// <summary>The id of the reminder; 0 until the registry assigns one.</summary>
    int Id { get; set; }

    /// <summary>Can be set to a text key or a finished text. Returns it in the player's language.</summary>
    string Message { get; set; }

    /// <inheritdoc cref="Message"/>
    string Title { get; set; }

    /// <summary>The delay in seconds from now. Sending may change it to the actual delay.</summary>
    long Delay { get; set; }

    bool Periodic { get; set; }

    /// <summary>Seconds between the repetitions of a periodic reminder.</summary>
    long TimeOut { get; set; }

    /// <summary>The unique name of the reminder. It is passed to the game when the reminder starts it.</summary>
    string Name { get; set; }

    NotificationColor Color { get; set; }

    bool Sound { get; set; }

    bool Vibrate { get; set; }

    bool Lights { get; set; }

    string Icon { get; set; }

    string SmallIcon { get; set; }
}

public readonly record struct NotificationColor(byte R, byte G, byte B, byte A = 255);
