namespace Spindrift.Analytics;

/// <summary>Queues items until they can be sent.</summary>
sealed class WaitingLine<T> where T : class
{
    /// <summary>The most items to keep. Further ones are dropped, since they may never be sent.</summary>
    public const int Most = 1000;

    readonly Queue<T> _waiting = [];

    public bool IsEmpty => _waiting.Count == 0;

    public void Add(T item)
    {
        if (_waiting.Count < Most) _waiting.Enqueue(item);
    }

    /// <summary>Sends all queued items. An exception is logged and does not affect the others.</summary>
    public void Release(Action<T> send)
    {
        for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var item); left--) Events.Tell(send, item);
    }
}

public sealed record DelayedTrackEvent(string eventName, Dictionary<string, string> paramObjects, int optionalValue = 0);
