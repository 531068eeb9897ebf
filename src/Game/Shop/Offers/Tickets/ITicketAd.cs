namespace Spindrift.Shop;

/// <summary>
/// Gives a mode's daily tickets for watching an ad. The open shop reads this twice a second, and the remaining time in every frame.
/// </summary>
public interface ITicketAd
{
    /// <summary>Whether today's tickets are still available.</summary>
    bool IsOffered { get; }

    /// <summary>Whether tickets are available and an ad is ready.</summary>
    bool CanWatch { get; }

    int Tickets { get; }

    TimeSpan TimeToReset { get; }

    /// <summary>Shows the ad and grants the tickets. The callback is called once, with whether they were granted.</summary>
    void Watch(SceneObject initiator, Action<bool> done);
}
