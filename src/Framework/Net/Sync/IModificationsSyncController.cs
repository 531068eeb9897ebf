namespace Spindrift.Framework;

/// <summary>Logs changes that the server does not know yet, sends them, and fetches those from the player's other devices.</summary>
public interface IModificationsSyncController
{
    event Action? ModificationsSyncStarted;

    event Action<bool>? ModificationsSyncCompleted;

    /// <summary>Whether the game has loaded. Nothing is saved or sent before that.</summary>
    bool IsReadyToSink { get; set; }

    /// <summary>Starts sending at regular intervals.</summary>
    void Start();

    void Stop();

    /// <param name="success">Receives the modifications, and the highest id among them for each device; both null if there are
    /// none.</param>
    void GetFromServer(Action<List<UDModification>?, Dictionary<string, int>?> success, Action failure, bool fullReload);

    void SendToServer();

    /// <summary>Sends the log now instead of with the next batch, since the player may continue on another device.</summary>
    void SendNow() { }

    /// <summary>Logs a modification. It is copied, since a product's modifications are applied repeatedly.</summary>
    /// <param name="sync">Whether to write the log at once.</param>
    void StoreModification(UDModification modification, bool sync);

    void DeleteStoredModifications();

    /// <summary>
    /// Stores the highest ids received. Call it in the frame in which the modifications were applied, so that both are saved together.
    /// </summary>
    void UpdateMaxAppliedIDs(Dictionary<string, int> maxIDs);

    void ResetOthersMaxIDs();

    void ShowSyncWarning(string? overrideMessage);

    void StopSyncWarning();
}

/// <summary>Tells when updates from the server must wait, such as while an offer is shown.</summary>
public interface IServerSyncAllowanceContainer
{
    bool IsServerSyncAllowed { get; }
}
