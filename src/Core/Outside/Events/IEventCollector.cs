namespace Spindrift.Core;

/// <summary>Where the events of every analytics service end up. Main thread.</summary>
public interface IEventCollector
{
    /// <summary>The parameters are read before this returns: the caller may go on changing them.</summary>
    void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters = null);

    /// <summary>What was collected so far waits no longer.</summary>
    void Flush();
}
