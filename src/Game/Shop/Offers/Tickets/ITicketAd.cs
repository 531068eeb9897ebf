namespace Spindrift.Shop;

/// <summary>A mode's daily tickets for an ad. The open shop asks twice a second, but for the time in every frame.</summary>
public interface ITicketAd
{
    /// <summary>Today's have not been taken yet.</summary>
    bool IsOffered { get; }

    /// <summary>They are offered, and an ad is ready.</summary>
    bool CanWatch { get; }

    int Tickets { get; }

    TimeSpan TimeToReset { get; }

    /// <summary>Grants the tickets itself, and then answers, exactly once, whether it has.</summary>
    void Watch(SceneObject initiator, Action<bool> done);
}
