namespace Spindrift.Leaderboards;

/// <summary>This game's tournament: each ring broken in a run is a point.</summary>
public sealed class RingsTournamentController : BaseTournamentController, IGameEventObserver
{
    public const string EventId = "rings";

    bool _isRunCounted;

    /// <summary>Whether the standings were received after the end. The prize depends on the final place, so it waits for them.</summary>
    public bool HasFinalStandings => StandingsTime >= EndOfTournament;

    /// <summary>The award due now. Qualifying has an award of its own, since there are no places yet.</summary>
    public override ProductModel? GetReawrdProduct => IsQualifying ? Settings.GetQualifyAwardProduct : base.GetReawrdProduct;

    public override int TargetScores => Settings.TargetScores;

    public override void Init(ServerSidePrefs serverPrefs, SceneLoaderManager sceneLoader)
    {
        base.Init(serverPrefs, sceneLoader);
        var bus = Resolver.Need<IGameEventObserverble>();
        bus.Subscribe(this, GameplayEvents.RunStarted);
        bus.Subscribe(this, GameplayEvents.RunFinished);
    }

    /// <summary>Introduces a new tournament if there is time to join it, or continues one joined on another device.</summary>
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

    /// <summary>Also sends points that could not be sent before.</summary>
    public override void OnGetTournamentInfoSuccess(JSONNode document)
    {
        base.OnGetTournamentInfoSuccess(document);
        if (IsMain && Stage == 1) SendScoresOnServer();
    }

    /// <summary>Shows the qualification popup in place of a conversation.</summary>
    public override void ShowStartConv(Action? finished) =>
        base.ShowStartConv(IsQualifying ? () => OpenQualifyPopup(closed: finished) : finished);

    /// <summary>Adds points by the stored state, so that a new login during a run loses none.</summary>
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

    /// <summary>Also opens the standings for a player who has just joined.</summary>
    protected override void OnSigningUpSuccess(JSONNode document)
    {
        base.OnSigningUpSuccess(document);
        ShowLeaderboard = IsMain;
    }
}
