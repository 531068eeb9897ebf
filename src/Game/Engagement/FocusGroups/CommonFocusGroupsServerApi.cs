namespace Spindrift.Engagement;

public sealed class CommonFocusGroupsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    /// <summary>Requests the products of a group. Pass the answer to a <see cref="FocusGroupProductsUpdater"/>.</summary>
    public void GetFocusGroupProducts(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest($"/focus-group/{Uri.EscapeDataString(id)}", RequestType.GET, successCallback, failCallback);

    /// <summary>Requests the settings of a group. Pass the answer to <see cref="FocusGroupInfo.FromJson"/> with an empty prefix.</summary>
    public void GetFocusGroupInfo(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest($"/focus-group/{Uri.EscapeDataString(id)}/info", RequestType.GET, successCallback, failCallback);

    public void UpdateUserFocusGroupId(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(
            "/mobile/user/update-focus-group", RequestType.POST, successCallback, failCallback, new JSONClass { ["focusGroup"] = id });

    /// <summary>Asks the server to change the group. Works without an open session.</summary>
    public void ChangeFG(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, string newId, string previousId) =>
        PostForm(
            "/mobile/user/switch-focus-group", new() { ["prevFocusGroup"] = previousId, ["nextFocusGroup"] = newId },
            new(successCallback, failCallback));
}
