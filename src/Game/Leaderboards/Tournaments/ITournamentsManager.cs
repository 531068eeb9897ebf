namespace Spindrift.Leaderboards;

/// <summary>An offline build has none. A controller that it does not have is null.</summary>
public interface ITournamentsManager
{
    bool IsInited { get; }

    T? GetCurrentTournamentByType<T>() where T : BaseTournamentController;

    BaseTournamentController? GetCurrentTournamentByEventID(string eventId);

    BaseTournamentController? GetTournamentByTournamentId(string id);

    /// <summary>Asks the server which tournaments run, unless it is being asked.</summary>
    void TryUpdateState();
}
