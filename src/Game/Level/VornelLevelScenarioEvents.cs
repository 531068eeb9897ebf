namespace Spindrift.Level;

/// <summary>Sends game events when a campaign level begins and ends, and keeps the last result for the lobby.</summary>
public sealed class VornelLevelScenarioEvents(IGameEventObserverble events, LobbyToInGamePasser passer) : ILevelScenarioEvents
{
    public void SendStartLevel(string title) => events.Notify(StartScenarioEvents.StartLvl.name, About(title));

    public void SendWin(string title, int score) => SendResult(WinScenarioEvents.Win.name, title, score, progress: null);

    public void SendLose(string title, int score, float progress) => SendResult(LoseScenarioEvents.Lose.name, title, score, progress);

    public void SendPrematureExit(string title, int score, float progress) =>
        SendResult(LoseScenarioEvents.PrematureExit.name, title, score, progress);

    GameEventsArgs About(string title)
    {
        var args = new GameEventsArgs(this);
        args.SetArg(WinScenarioEvents.Win.Args.lvlTitle, title);
        args.SetArg(WinScenarioEvents.Win.Args.isMainSeason, true);     // analytics ignores the level without it
        return args;
    }

    void SendResult(string eventId, string title, int score, float? progress)
    {
        var args = About(title);
        args.SetArg(WinScenarioEvents.Win.Args.currentScore, score);
        if (progress != null) args.SetArg(LoseScenarioEvents.Lose.Args.progress, progress.Value);
        passer.LastInGameResultEventArgs = new GameEventsArgs(args);
        passer.LastInGameResultEventArgs.SetArg("eventId", eventId);
        events.Notify(eventId, args);
    }
}
