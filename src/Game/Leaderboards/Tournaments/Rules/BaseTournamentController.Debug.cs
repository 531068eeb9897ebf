namespace Spindrift.Leaderboards;

/// <summary>Changes for testers, on the server as well.</summary>
public partial class BaseTournamentController
{
    public void DebugSetLeague(string league, Action? callback = null) => _server?.DebugSetLeague(answer =>
    {
        OnLeagueUpdate(answer);
        Say($"Current league: {MyLeague}. Prev league: {PrevLeague}");
    }, Failed, league);

    /// <summary>
    /// Sets the player's points. Until the player signs up, this device keeps them and sends them then; after that they are set on the
    /// server alone, or they would count twice. No two requests run at once, since their answers come in any order.
    /// </summary>
    public void DebugChangeScore(int scores)
    {
        (MyPrevPlace, PlaceChangeAnimShown) = (MyPlace, false);
        if (Stage == 1)
        {
            _server?.DebugSetPlayersScores(ForThisOne<JSONNode>(Confirmed), Failed, id, scores);
            return;
        }
        PlayersScores = scores;
        if (IsQualifying && Settings.TargetCompleted((int)States.QUALIFYING, scores) && SignUpForTournamentIsPossible)
            SignUpForTournament();
        else GetTournamentSettings(withSettings: true);

        void Confirmed(JSONNode document)
        {
            UpdateTournamentInfo(document);
            InvokeSomethingChanged();
            Say($"Турнир: {nameOfTournament}, счет: {teamStatController.MyScore}");
            GetTournamentSettings(withSettings: true);
        }
    }

    /// <summary>Changes the tournament's state. One that has ended is restored in that state.</summary>
    public virtual void DebugChangeState(States state)
    {
        if (id != "" && id != lastStoppedTournamentId) CurrentState = state;
        else if (debug_id != "")
        {
            (id, lastStoppedTournamentId, isInited, UnfinishedTournament) = (debug_id, null, true, debug_id);
            CurrentState = state;
            isInited = false;
            Resolver.Find<ITournamentsManager>()?.TryUpdateState();
        }
    }

    public virtual void DebugSetPreviousLeague(string league)
    {
        PrevLeague = league;
        Say($"Previous league changed. Current League {MyLeague}. Prev league: {league}");
    }

    static void Say(string text) => Toast.LogWithConsole(text, Toast.LogLevel.Debug, duration: 3);
}
