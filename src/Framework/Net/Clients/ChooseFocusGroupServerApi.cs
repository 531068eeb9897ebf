namespace Spindrift.Framework;

public class ChooseFocusGroupServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    /// <summary>Asks the server to choose a focus group from the login arguments, such as the tags of a link.</summary>
    public void ChooseFocusGroup(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback)
    {
        var data = new JSONClass();
        foreach (var (key, value) in authServerApi.GetLoginArguments()) data[key] = value;
        data["version"] = ApplicationHelper.Version;
        SendAuthorizedRequest("/focus-group/choose", RequestType.POST, successCallback, failCallback, data);
    }
}
