namespace Spindrift.Leaderboards;

/// <summary>The game's own kind of tournament: each ring that a run breaks is a point.</summary>
public sealed class RingsTournamentController : BaseTournamentController, IGameEventObserver
{
    public const string EventId = "rings";

    bool _isRunCounted;

    /// <summary>The prize goes by the place, so it waits for standings from after the end.</summary>
    public bool HasFinalStandings => StandingsTime >= EndOfTournament;

    /// <summary>Qualifying has an award of its own: there are no places yet.</summary>
    public override ProductModel? GetReawrdProduct => IsQualifying ? Settings.GetQualifyAwardProduct : base.GetReawrdProduct;

    public override int TargetScores => Settings.TargetScores;

    public override void Init(ServerSidePrefs serverPrefs, SceneLoaderManager sceneLoader)
    {
        base.Init(serverPrefs, sceneLoader);
        var bus = Resolver.Need<IGameEventObserverble>();
        bus.Subscribe(this, GameplayEvents.RunStarted);
        bus.Subscribe(this, GameplayEvents.RunFinished);
    }

    /// <summary>A new one is introduced while there is time to join it. One that was joined on another device goes on.</summary>
    public override bool StartTournament()
    {
        if (!base.StartTournament()) return false;
        if (IsStandby && Stage == 1) CurrentState = States.MAIN;
        else if (IsStandby && SignUpForTournamentIsPossible) CurrentState = States.INTRODUCTION;
        return true;
    }

    public override void GetCurrentReward()
    {
        if (!CheckReward() || (IsRewarding && !HasFinalStandings)) return;
        base.GetCurrentReward();
        if (IsMain && Stage == 0) SignUpForTournament();
    }

    /// <summary>The server answers again: points that could not be sent go now.</summary>
    public override void OnGetTournamentInfoSuccess(JSONNode document)
    {
        base.OnGetTournamentInfoSuccess(document);
        if (IsMain && Stage == 1) SendScoresOnServer();
    }

    /// <summary>In place of a conversation, the player is shown what there is to do.</summary>
    public override void ShowStartConv(Action? finished) =>
        base.ShowStartConv(IsQualifying ? () => OpenQualifyPopup(closed: finished) : finished);

    /// <summary>By the stored state, so that a new login in the middle of a run costs nothing.</summary>
    public void AddScores(int points)
    {
        if (points <= 0 || (States)PrefsState is not (States.QUALIFYING or States.MAIN) || DateTimeProvider.UtcNow >= EndOfTournament)
            return;
        PlayersScores += points;
        ScoresToShowInLobbyIconAnim += points;
        if (IsMain && Stage == 1) SendScoresOnServer();
    }

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        var hasFinished = eventId == GameplayEvents.RunFinished;
        if (hasFinished && !_isRunCounted) AddScores(LeaderboardInGameController.Number(gameEventArgs, "ringsDestroyed"));
        _isRunCounted = hasFinished;
    }

    /// <summary>Who has just joined is shown among whom.</summary>
    protected override void OnSigningUpSuccess(JSONNode document)
    {
        base.OnSigningUpSuccess(document);
        ShowLeaderboard = IsMain;
    }
}
