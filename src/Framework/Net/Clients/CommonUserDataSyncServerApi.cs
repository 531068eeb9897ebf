/*
 * Uploads the player's data in one authorized PUT. The caller serializes it beforehand, and the
 * text is handed on as the body unchanged.
 */
namespace Spindrift.Framework;

public interface IUserDataSyncServerApi : IServerApi
{
    void SyncAllUserData(string userData, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);
}

public class CommonUserDataSyncServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl), IUserDataSyncServerApi
{
    public void SyncAllUserData(string userData, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest("/mobile/sync", RequestType.PUT, successCallback, failCallback, userData);
}
