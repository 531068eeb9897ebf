/*
 * Fetches the karma constants with an authorized GET and hands the server's JSON to the caller
 * without interpreting it.
 */
namespace Spindrift.Framework;

public class CommonKarmaConstantsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    public void GetKarmaParameters(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest("/karma/constants", RequestType.GET, successCallback, failCallback);
}
