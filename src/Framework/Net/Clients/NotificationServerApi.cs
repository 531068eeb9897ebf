namespace Spindrift.Framework;

/// <summary>Which notifications the player wants from the server. Nobody hears of a failure.</summary>
public class NotificationServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    const string Route = "/mobile/notifications";

    public void GetStatus(Action<JSONNode>? successCallback) => SendAuthorizedRequest(Route, RequestType.GET, successCallback, null);

    public void UpdateSettings(JSONNode settings) => SendAuthorizedRequest(Route, RequestType.PUT, null, null, settings);
}
