namespace Spindrift.Analytics;

/// <summary>Holds what comes too early, in order.</summary>
sealed class WaitingLine<T> where T : class
{
    /// <summary>More is dropped: what is waited for may never come.</summary>
    public const int Most = 1000;

    readonly Queue<T> _waiting = [];

    public bool IsEmpty => _waiting.Count == 0;

    public void Add(T item)
    {
        if (_waiting.Count < Most) _waiting.Enqueue(item);
    }

    /// <summary>One that throws is logged, and keeps none of the others back.</summary>
    public void Release(Action<T> send)
    {
        for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var item); left--) Events.Tell(send, item);
    }
}

public sealed record DelayedTrackEvent(string eventName, Dictionary<string, string> paramObjects, int optionalValue = 0);
