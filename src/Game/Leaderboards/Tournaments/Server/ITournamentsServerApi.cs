namespace Spindrift.Leaderboards;

/// <summary>Requests about tournaments. An id names one tournament; an event id names its kind.</summary>
public interface ITournamentsServerApi : IServerApi
{
    /// <summary>Requests the running tournaments, a list of "event_id" and "id".</summary>
    void GetCurrentTournaments(Action<JSONNode>? ok, Action<ServerApiError>? fail);

    /// <summary>Requests a tournament's document. Signing up and sending scores answer with it too.</summary>
    void GetTournamentSettings(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, bool withSettings);

    void AddPlayerToTournament(Action<JSONNode>? ok, Action<ServerApiError>? fail, string tournamentID);

    void IncPlayersScores(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, int scores);

    /// <summary>Requests "league", "prev_league", and the "tournament_id" that led from one to the other.</summary>
    void GetLeagueInfo(Action<JSONNode>? ok, Action<ServerApiError>? fail);

    void DebugSetLeague(Action<JSONNode>? ok, Action<ServerApiError>? fail, string league);

    void DebugSetPlayersScores(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, int scores);
}
