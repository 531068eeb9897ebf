namespace Spindrift.Core;

/// <summary>Counts down a number of seconds.</summary>
public interface ITimer
{
    /// <summary>The count has run out, or was ended with it.</summary>
    event Action<ITimer>? TimeOutEvent;

    /// <summary>Seconds left; 0 while nothing is counted.</summary>
    float TimeToStop { get; }

    bool IsActive { get; }

    /// <summary>Of the current count, or the last one.</summary>
    float Duration { get; }

    /// <summary>Ends a running count first, without the event.</summary>
    void BeginCount(float duration);

    void EndCount();

    void EndCountWithTimeout();
}
