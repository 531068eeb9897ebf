namespace Spindrift.Core;

/// <summary>Counts down a number of seconds.</summary>
public interface ITimer
{
    /// <summary>Raised when the count has run out, or was ended as if it had.</summary>
    event Action<ITimer>? TimeOutEvent;

    /// <summary>Seconds left; 0 when it is not counting.</summary>
    float TimeToStop { get; }

    bool IsActive { get; }

    /// <summary>Length of the current or last count in seconds.</summary>
    float Duration { get; }

    /// <summary>Starts a count. A running one ends first, without the event.</summary>
    void BeginCount(float duration);

    void EndCount();

    void EndCountWithTimeout();
}
