using System.Globalization;

namespace Spindrift.Leaderboards;

/// <summary>Reports the runs of its scene to the league.</summary>
public sealed class LeaderboardInGameController : Component, IGameEventObserver
{
    static readonly string[] s_events = [GameplayEvents.RunStarted, GameplayEvents.RunFinished, GameplayEvents.PlayerLevelUp];

    LeaderboardManager leaderboardService = null!;
    IGameEventObserverble? eventManager;

    /// <summary>The league week in which the run began.</summary>
    string? cycleId;
    int stageReached;

    public void OnNext(string eventId, GameEventsArgs gameEventArgs)
    {
        switch (eventId)
        {
            case GameplayEvents.RunStarted:
                (cycleId, stageReached) = (leaderboardService.ActiveCycleId, 0);
                leaderboardService.OnRunStarted();
                break;
            case GameplayEvents.PlayerLevelUp:
                stageReached++;
                break;
            case GameplayEvents.RunFinished:
                leaderboardService.OnRunCompleted(Number(gameEventArgs, "ringsDestroyed"), stageReached,
                    Number(gameEventArgs, "coinsEarned"), Resolver.Need<IPrefs>().GetString("runId"), cycleId);
                break;
        }
    }

    protected override void Wake()
    {
        (leaderboardService, eventManager) = (Resolver.Need<LeaderboardManager>(), Resolver.Need<IGameEventObserverble>());
        foreach (var name in s_events) eventManager.Subscribe(this, name);
    }

    protected override void Destroyed()
    {
        foreach (var name in s_events) eventManager?.Unsubscribe(this, name);
    }

    /// <summary>A number of the event; 0 if it is missing or not a number.</summary>
    internal static int Number(GameEventsArgs args, string key) =>
        long.TryParse(args.GetArg(key)?.ToString(), CultureInfo.InvariantCulture, out var number) ? int.CreateSaturating(number) : 0;
}
