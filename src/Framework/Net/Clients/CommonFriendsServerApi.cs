/*
 * Reads and changes the player's friends through one route, where the verb picks the operation:
 * GET reads, PUT adds and DELETE removes. The callback methods build and send the requests. The
 * Async methods wrap them in a request object that supplies both callbacks and is typed to
 * FriendsResponse.
 */
namespace Spindrift.Framework;

public class CommonFriendsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    public const string FRIENDS_ROUTE = "/friends";

    public void GetFriends(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback) =>
        SendAuthorizedRequest(FRIENDS_ROUTE, RequestType.GET, successCallback, failCallback);

    public void AddFriend(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, int friendId, bool referral)
    {
        // The id travels as a JSON string, so 42 becomes "42", while the flag is wrapped from a
        // bool by JSONData.
        var data = new JSONClass { ["id"] = $"{friendId}", ["referral"] = new JSONData(referral) };
        SendAuthorizedRequest(FRIENDS_ROUTE, RequestType.PUT, successCallback, failCallback, data);
    }

    public void RemoveFriend(Action<JSONNode>? successCallback, Action<ServerApiError>? failCallback, int friendId) =>
        SendAuthorizedRequest(FRIENDS_ROUTE, RequestType.DELETE, successCallback, failCallback, new JSONClass { ["id"] = $"{friendId}" });

    public AsyncServerRequest<FriendsResponse> GetFriendsAsync() => new(GetFriends);

    public AsyncServerRequest<FriendsResponse> AddFriendAsync(int friendId, bool referral) =>
        new((ok, fail) => AddFriend(ok, fail, friendId, referral));

    public AsyncServerRequest<FriendsResponse> RemoveFriendsAsync(int friendId) => new((ok, fail) => RemoveFriend(ok, fail, friendId));
}

/// <summary>The ids of the player's friends.</summary>
public sealed class FriendsResponse
{
    /// <summary>
    /// All four start as empty arrays, so a new instance can be enumerated without null checks.
    /// </summary>
    public int[] friends = [], incoming = [], outcoming = [], referral = [];
}
