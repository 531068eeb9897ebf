namespace Spindrift.Framework;

/// <summary>Tells the server which notifications the player wants. Failures are ignored.</summary>
public class NotificationServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    const string Route = "/mobile/notifications";

    public void GetStatus(Action<JSONNode>? successCallback) => SendAuthorizedRequest(Route, RequestType.GET, successCallback, null);

    public void UpdateSettings(JSONNode settings) => SendAuthorizedRequest(Route, RequestType.PUT, null, null, settings);
}
