/*
 * Builds authorized GET requests for the server's boards; kind and id are escaped, so that
 * characters such as & or / in them can't change the route, and both calls share one private
 * helper.
 */
namespace Spindrift.Leaderboards;

public sealed class LeaderboardServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl)
{
    public string? UserdID => authServerApi.UserId;

    public AsyncJsonServerRequest GetActiveLeaderboards(string kind) => Get($"/leaderboards?kind={Uri.EscapeDataString(kind)}");

    public AsyncJsonServerRequest GetLeaderboard(string id, int limit) => Get($"/leaderboard/{Uri.EscapeDataString(id)}?limit={limit}");

    AsyncJsonServerRequest Get(string route) => new((ok, fail) => SendAuthorizedRequest(route, RequestType.GET, ok, fail));
}
