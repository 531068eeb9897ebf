namespace Spindrift.PublisherSdk;

/// <summary>One back end of the analytics. Main thread.</summary>
public interface IAnalytics : IInitializable
{
    string ServiceName { get; }

    /// <param name="force">Asks the back end to flush its queue after this event.</param>
    void SendEvent(string eventName, IReadOnlyDictionary<string, object>? properties = null, bool force = false);
}
