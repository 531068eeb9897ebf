namespace Spindrift.Engagement;

public sealed class CommonFocusGroupsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    /// <summary>The answer is for a <see cref="FocusGroupProductsUpdater"/>.</summary>
    public void GetFocusGroupProducts(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest($"/focus-group/{Uri.EscapeDataString(id)}", RequestType.GET, successCallback, failCallback);

    /// <summary>The answer is for <see cref="FocusGroupInfo.FromJson"/>, without a prefix.</summary>
    public void GetFocusGroupInfo(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest($"/focus-group/{Uri.EscapeDataString(id)}/info", RequestType.GET, successCallback, failCallback);

    public void UpdateUserFocusGroupId(string id, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(
            "/mobile/user/update-focus-group", RequestType.POST, successCallback, failCallback, new JSONClass { ["focusGroup"] = id });

    /// <summary>It does not wait for the session.</summary>
    public void ChangeFG(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, string newId, string previousId) =>
        PostForm(
            "/mobile/user/switch-focus-group", new() { ["prevFocusGroup"] = previousId, ["nextFocusGroup"] = newId },
            new(successCallback, failCallback));
}
