namespace Spindrift.Core;

/// <summary>Receives the events of all analytics services. Main thread only.</summary>
public interface IEventCollector
{
    /// <summary>The last few events, oldest first, for developers.</summary>
    IEnumerable<(string Service, string Name)> Latest => [];

    /// <summary>Records an event. The parameters are read during the call and may be changed afterwards.</summary>
    void Collect(string service, string name, IReadOnlyDictionary<string, object>? parameters = null);

    /// <summary>Sends the collected events now.</summary>
    void Flush();

    /// <summary>Sets what the player allows from now on. Until the first call nothing is allowed.</summary>
    void SetConsent(Consent given) { }

    /// <summary>Prepares a service. The callback gets null, or what is wrong, perhaps at once.</summary>
    void Prepare(string service, Action<string?> done) => done(null);

    /// <summary>The service's id for this installation of the game; empty where it may not store one.</summary>
    string InstanceId(string service) => "";
}
