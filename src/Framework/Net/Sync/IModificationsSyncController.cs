namespace Spindrift.Framework;

/// <summary>Keeps the log of what the server has not heard yet, sends it, and fetches what the player's other devices did.</summary>
public interface IModificationsSyncController
{
    event Action? ModificationsSyncStarted;

    event Action<bool>? ModificationsSyncCompleted;

    /// <summary>False until the game has loaded. Nothing is saved or sent before.</summary>
    bool IsReadyToSink { get; set; }

    /// <summary>Begins to send from time to time.</summary>
    void Start();

    void Stop();

    /// <param name="success">With the modifications, and the highest id among them by device; both null when there are none.</param>
    void GetFromServer(Action<List<UDModification>?, Dictionary<string, int>?> success, Action failure, bool fullReload);

    void SendToServer();

    /// <summary>Without waiting for the next pass: the player may go on elsewhere in a moment.</summary>
    void SendNow() { }

    /// <summary>Copies what it needs: a product's modifications are applied again and again.</summary>
    /// <param name="sync">The log is written at once.</param>
    void StoreModification(UDModification modification, bool sync);

    void DeleteStoredModifications();

    /// <summary>Called in the frame in which the fetched modifications were applied, so that both are saved together.</summary>
    void UpdateMaxAppliedIDs(Dictionary<string, int> maxIDs);

    void ResetOthersMaxIDs();

    void ShowSyncWarning(string? overrideMessage);

    void StopSyncWarning();
}

/// <summary>Says when news from the server would disturb, as while an offer is shown.</summary>
public interface IServerSyncAllowanceContainer
{
    bool IsServerSyncAllowed { get; }
}
