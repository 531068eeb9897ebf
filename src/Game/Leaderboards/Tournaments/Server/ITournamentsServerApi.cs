namespace Spindrift.Leaderboards;

/// <summary>An id names one tournament; an event id names its kind.</summary>
public interface ITournamentsServerApi : IServerApi
{
    /// <summary>A list of "event_id" and "id".</summary>
    void GetCurrentTournaments(Action<JSONNode>? ok, Action<ServerApiError>? fail);

    /// <summary>Answers with the tournament's document, as signing up and sending scores do.</summary>
    void GetTournamentSettings(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, bool withSettings);

    void AddPlayerToTournament(Action<JSONNode>? ok, Action<ServerApiError>? fail, string tournamentID);

    void IncPlayersScores(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, int scores);

    /// <summary>"league", "prev_league", and the "tournament_id" that led from one to the other.</summary>
    void GetLeagueInfo(Action<JSONNode>? ok, Action<ServerApiError>? fail);

    void DebugSetLeague(Action<JSONNode>? ok, Action<ServerApiError>? fail, string league);

    void DebugSetPlayersScores(Action<JSONNode>? ok, Action<ServerApiError>? fail, string id, int scores);
}
