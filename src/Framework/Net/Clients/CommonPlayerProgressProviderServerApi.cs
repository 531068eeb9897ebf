/*
 * Declares the requests for other players' progress, with an implementation that answers both load
 * methods locally through the failure callback. SendRequest is the method here that does reach the
 * server, with an authorized GET to a path chosen by the caller.
 */
namespace Spindrift.Framework;

public interface IPlayerProgressProviderServerApi : IServerApi
{
    void LoadPlayerTopOnLevel(
        IEnumerable<int> playerIds, string levelName, int limit, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);

    void LoadPlayerProgress(IEnumerable<int> playerIds, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);
}

/// <summary>Requests for other players' progress, which the server no longer supports: both fail at once.</summary>
public class CommonPlayerProgressProviderServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl), IPlayerProgressProviderServerApi
{
    /// <summary>
    /// Builds a new error on each access, so two failed calls do not share an instance.
    /// </summary>
    static ServerApiError Disabled => new("Not implemented", "This functionality is currently disabled due to reworks, fix it later");

    /// <summary>
    /// The arguments are ignored, and the failure callback runs before this method returns, so
    /// callers must have their own state ready beforehand.
    /// </summary>
    public void LoadPlayerTopOnLevel(
        IEnumerable<int> playerIds, string levelName, int limit, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        failCallback?.Invoke(Disabled);

    public void LoadPlayerProgress(IEnumerable<int> playerIds, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        failCallback?.Invoke(Disabled);

    public void SendRequest(string path, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(path, RequestType.GET, successCallback, failCallback);
}
