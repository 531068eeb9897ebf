namespace Spindrift.Engagement;

public sealed class CommonFocusGroupsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    /// <summary>The answer is for <see cref="FocusGroupInfo.FromJson"/>, without a prefix.</summary>
    public void GetFocusGroupInfo(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest($"/focus-group/{Uri.EscapeDataString(id)}/info", RequestType.GET, successCallback, failCallback);

    public void UpdateUserFocusGroupId(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(
            "/mobile/user/update-focus-group", RequestType.POST, successCallback, failCallback, new JSONClass { ["focusGroup"] = id });
}
