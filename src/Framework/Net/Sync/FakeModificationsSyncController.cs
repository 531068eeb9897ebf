/*
 * Lets callers use the sync interface without a special case for a missing server. Whoever waits
 * for an outcome still gets one: a send raises the start and the unsuccessful end within the call,
 * and a fetch calls failure before it returns.
 */
namespace Spindrift.Framework;

/// <summary>For a game without a server: it logs nothing, and every request to send or fetch fails at once.</summary>
public class FakeModificationsSyncController : IModificationsSyncController
{
    public event Action? ModificationsSyncStarted;

    public event Action<bool>? ModificationsSyncCompleted;

    /// <summary>
    /// True from the start, as there is nothing to wait for; setting it starts no run.
    /// </summary>
    public bool IsReadyToSink { get; set; } = true;

    public void SendToServer()
    {
        Events.Tell(ModificationsSyncStarted);
        Events.Tell(ModificationsSyncCompleted, false);
    }

    public virtual void GetFromServer(Action<List<UDModification>?, Dictionary<string, int>?> success, Action failure, bool fullReload) =>
        failure();

    public void Start() { }

    public void Stop() { }

    public virtual void StoreModification(UDModification modification, bool sync) { }

    public virtual void DeleteStoredModifications() { }

    public virtual void UpdateMaxAppliedIDs(Dictionary<string, int> maxIDs) { }

    public void ResetOthersMaxIDs() { }

    public void ShowSyncWarning(string? overrideMessage) { }

    public void StopSyncWarning() { }
}
