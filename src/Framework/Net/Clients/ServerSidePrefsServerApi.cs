/*
 * Reads and writes the player's preferences on the server through one authorized route, where GET
 * fetches them and PUT sends the caller's JSON node. The answers go to the callbacks
 * uninterpreted.
 */
namespace Spindrift.Framework;

public class ServerSidePrefsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    const string Route = "/mobile/user-persistent-prefs";

    public void GetUserPref(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(Route, RequestType.GET, successCallback, failCallback);

    public void PutUserPref(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, JSONNode prefs) =>
        SendAuthorizedRequest(Route, RequestType.PUT, successCallback, failCallback, prefs);
}
