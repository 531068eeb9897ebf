/*
 * Turns each tournament request into an authorized HTTP call under one root path and passes the
 * callbacks on unchanged. The verb carries the meaning, as reading, signing up and sending scores
 * share a tournament's route: GET reads, POST joins and PUT changes scores.
 */
namespace Spindrift.Leaderboards;

public sealed class TournamentsServerApi(IAuthorizationServerApi authServerApi, string hostUrl)
    : CommonAuthorizedServerApi(authServerApi, hostUrl), ITournamentsServerApi
{
    const string Root = "/tournament/", League = Root + "league";

    public void GetCurrentTournaments(Action<JSONNode>? ok, Action<ServerApiError>? fail) =>
        SendAuthorizedRequest(Root, RequestType.GET, ok, fail);

    public void GetTournamentSettings(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, bool withSettings) =>
        SendAuthorizedRequest(RouteOf(id) + (withSettings ? "?withSettings=true" : ""), RequestType.GET, ok, fail);

    public void AddPlayerToTournament(Action<JSONNode>? ok, Action<ServerApiError>? fail, string tournamentID) =>
        SendAuthorizedRequest(RouteOf(tournamentID), RequestType.POST, ok, fail);

    /// <summary>
    /// "incScore" adds to the score that the server holds, so sending the same request twice counts
    /// the points twice. The debug call below uses "setScore" on the same route to replace the
    /// score.
    /// </summary>
    public void IncPlayersScores(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, int scores) =>
        SendAuthorizedRequest(RouteOf(id), RequestType.PUT, ok, fail, new JSONClass { ["incScore"] = new JSONData(scores) });

    public void GetLeagueInfo(Action<JSONNode>? ok, Action<ServerApiError>? fail) =>
        SendAuthorizedRequest(League, RequestType.GET, ok, fail);

    public void DebugSetLeague(Action<JSONNode>? ok, Action<ServerApiError>? fail, string league) =>
        SendAuthorizedRequest(League, RequestType.PUT, ok, fail, new JSONClass { ["league"] = league });

    public void DebugSetPlayersScores(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, int scores) =>
        SendAuthorizedRequest(RouteOf(id), RequestType.PUT, ok, fail, new JSONClass { ["setScore"] = new JSONData(scores) });

    /// <summary>
    /// Escaping keeps an id with characters such as "/" or "?" within one path segment.
    /// </summary>
    static string RouteOf(string id) => Root + Uri.EscapeDataString(id);
}
