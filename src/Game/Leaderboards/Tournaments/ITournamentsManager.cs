namespace Spindrift.Leaderboards;

/// <summary>Access to the running tournaments. There is none in an offline build. A missing controller is null.</summary>
public interface ITournamentsManager
{
    bool IsInited { get; }

    T? GetCurrentTournamentByType<T>() where T : BaseTournamentController;

    BaseTournamentController? GetCurrentTournamentByEventID(string eventId);

    BaseTournamentController? GetTournamentByTournamentId(string id);

    /// <summary>Asks the server which tournaments run, unless a request is under way.</summary>
    void TryUpdateState();
}
