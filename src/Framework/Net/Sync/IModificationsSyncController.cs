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

    /// <summary>Without waiting for the next pass: the player may go on elsewhere in a moment.</summary>
    void SendNow() { }

    /// <summary>Copies what it needs: a product's modifications are applied again and again.</summary>
    /// <param name="sync">The log is written at once.</param>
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
