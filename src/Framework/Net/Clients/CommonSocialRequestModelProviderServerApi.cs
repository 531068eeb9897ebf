/*
 * Reads, creates and removes the requests between players, as authorized calls that pass the
 * server's JSON to the callbacks. Creating and removing share one route, while reading has a route
 * of its own.
 */
namespace Spindrift.Framework;

/// <summary>Requests that players send to each other.</summary>
public interface ISocialRequestModelProviderServerApi : IServerApi
{
    void GetAllSocialRequests(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);

    void CreateSocialRequests(string requests, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);

    void RemoveSocialRequests(IEnumerable<int> ids, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback);
}

public class CommonSocialRequestModelProviderServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl), ISocialRequestModelProviderServerApi
{
    const string Route = "/mobile/user-requests";

    public void GetAllSocialRequests(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest("/mobile/request", RequestType.GET, successCallback, failCallback);

    /// <summary>
    /// The caller serializes the requests beforehand; the text is handed on as the body unchanged.
    /// </summary>
    public void CreateSocialRequests(string requests, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(Route, RequestType.POST, successCallback, failCallback, requests);

    public void RemoveSocialRequests(IEnumerable<int> ids, Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback)
    {
        // Repeats the parameter for each id, since the ids travel in the address and not in a
        // body: 3 and 7 give "id=3&id=7". An empty sequence leaves nothing after the question
        // mark.
        var query = string.Join('&', ids.Select(static id => $"id={id}"));
        SendAuthorizedRequest($"{Route}?{query}", RequestType.DELETE, successCallback, failCallback);
    }
}
