namespace Spindrift.PublisherSdk;

/// <summary>One analytics back end. Use it on the main thread.</summary>
public interface IAnalytics : IInitializable
{
    string ServiceName { get; }

    /// <param name="force">Makes the back end flush its queue after this event.</param>
    void SendEvent(string eventName, IReadOnlyDictionary<string, object>? properties = null, bool force = false);
}
