namespace Spindrift.Core;

/// <summary>Where the events of every analytics service end up. Main thread.</summary>
public interface IEventCollector
{
    /// <summary>For a developer: the last few that it has taken, the oldest first.</summary>
    IEnumerable<(string Service, string Name)> Latest => [];

    /// <summary>The parameters are read before this returns: the caller may go on changing them.</summary>
    void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters = null);

    /// <summary>What was collected so far waits no longer.</summary>
    void Flush();

    /// <summary>What the player allows from now on. Until this is first said they allow nothing.</summary>
    void SetConsent(Consent given) { }

    /// <summary>Gets ready for a service that may lack what it needs. Answers with null, or with what is wrong; perhaps at once.</summary>
    void Prepare(string service, Action<string?> done) => done(null);

    /// <summary>By which that service knows this copy of the game; empty where it may keep none.</summary>
    string InstanceId(string service) => "";
}
