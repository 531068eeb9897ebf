/*
 * Reads, changes and deletes the player's account data and looks up other players. Most methods
 * only choose a route, a verb and a body and leave the wait for the session to
 * SendAuthorizedRequest. ChangeUserInfo takes the longer way through WaitAndRun, because it must
 * raise UserInfoChanged when the answer arrives.
 */
namespace Spindrift.Framework;

/// <summary>The player's account, and the public data of others. Timeouts limit the wait for the session, in seconds.</summary>
public class UserInteractionServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    const string InfoRoute = "/mobile/user-info";

    public sealed class UserInfoRequestData
    {
        public int[] ids = [];

        /// <summary>The server-side preferences to include in the answer.</summary>
        public string[] prefs = [];
    }

    /// <summary>Raised when the server has answered a change, even with an error object.</summary>
    public event Action? UserInfoChanged;

    public string GetHostUrl() => hostUrl;

    public void GetUserInfoFromServer(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, float timeout) =>
        SendAuthorizedRequest(InfoRoute, RequestType.GET, successCallback, failCallback, timeout: timeout);

    public void ChangeUserInfo(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, JSONNode data)
    {
        // The data is serialized before the wait for the session, so later changes to the node do
        // not reach the server.
        var text = data.ToString();
        // Calls SendNetworkRequest directly, so that Changed can be passed as the handler of the
        // answer.
        WaitAndRun(
            (callbacks, _) => SendNetworkRequest(InfoRoute, RequestType.PUT, text, callbacks, Changed), new(successCallback, failCallback));

        void Changed(ServerApiCallbacks callbacks, string? answer)
        {
            // Listeners are told before the answer is passed on, so the event comes ahead of the
            // caller's own callback.
            Events.Tell(UserInfoChanged);
            OnSuccessRequest(callbacks, answer);
        }
    }

    /// <summary>
    /// Although it only reads, this is a POST: the ids and the wanted preferences travel in the
    /// body.
    /// </summary>
    public void GetUsersInfo(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, UserInfoRequestData data) =>
        SendAuthorizedRequest("/mobile/users", RequestType.POST, successCallback, failCallback, RecordJson.Write(data));

    public void FindUser(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, string uid, IEnumerable<string> prefs)
    {
        // The names are copied into a JSON array, so the uid "A1" with the preference "name" is
        // sent as {"uid":"A1","prefs":["name"]}.
        var wanted = new JSONArray();
        foreach (var pref in prefs) wanted.Add(pref);
        var data = new JSONClass { ["uid"] = uid, ["prefs"] = wanted };
        SendAuthorizedRequest("/user/find-by-uid", RequestType.POST, successCallback, failCallback, data);
    }

    /// <summary>
    /// The lambda captures the sequence without copying it, so it is enumerated only when FindUser
    /// runs.
    /// </summary>
    public AsyncJsonServerRequest FindUserAsync(string uid, IEnumerable<string> prefs) => new((ok, fail) => FindUser(ok, fail, uid, prefs));

    public void GetUserGDPRInfoFromServer(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, float timeout) =>
        SendAuthorizedRequest("/mobile/gdpr/download-request", RequestType.POST, successCallback, failCallback, timeout: timeout);

    public void DeleteUserInfoFromServer(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, float timeout) =>
        SendAuthorizedRequest("/mobile/gdpr/delete", RequestType.POST, successCallback, failCallback, timeout: timeout);

    /// <summary>
    /// Differs from DeleteUserInfoFromServer in both route and verb: this one sends DELETE for the
    /// progress, the other a POST to the GDPR route.
    /// </summary>
    public void DeleteUserProgressFromServer(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, float timeout) =>
        SendAuthorizedRequest("/mobile/me", RequestType.DELETE, successCallback, failCallback, timeout: timeout);
}
