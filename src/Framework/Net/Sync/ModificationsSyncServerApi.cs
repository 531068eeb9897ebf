namespace Spindrift.Framework;

/// <summary>Sends and fetches modifications, even while the session waits for the player's progress.</summary>
public class ModificationsSyncServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    /// <summary>Number of refused tokens after which a fetch fails, since the player may be waiting for it.</summary>
    const int MostTries = 3;

    const string Route = ModificationsSyncConstants.SHORT_URL;

    public sealed record GetModificationsArguments(string latestAppliedModifications, bool fullReload);

    public void GetModificationsFromServer(string latestApplied, bool fullReload, Action<JSONNode> success, Action<ServerApiError> failure)
    {
        var tries = 0;
        WaitAndRun(Fetch, new(success, failure), new GetModificationsArguments(latestApplied, fullReload));

        void Fetch(ServerApiCallbacks callbacks, object? args)
        {
            var (ids, isFull) = (GetModificationsArguments)args!;
            if (++tries > MostTries) failure(NotAuthServerApiError);
            else SendNetworkRequest(isFull ? Route + "?full=1" : Route, RequestType.POST, ids, callbacks);
        }
    }

    public void SendModificationsToServer(Action<JSONNode> success, Action<ServerApiError> failure, string records) =>
        WaitAndRun(DoSendModificationsRequest, new(success, failure), records);

    public AsyncJsonServerRequest SendModificationsToServerAsync(string records) =>
        new((success, failure) => SendModificationsToServer(success, failure, records));

    /// <summary>Sends modifications without waiting for the session.</summary>
    public void DoSendModificationsRequest(ServerApiCallbacks callbacks, object? records) =>
        SendNetworkRequest(Route, RequestType.PUT, (string?)records, callbacks);

    protected override bool CheckAvailability() => authServerApi.CurrentSessionState is SessionState.Opened or SessionState.WaitingForSync;
}
