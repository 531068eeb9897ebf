/*
 * Plugs the league into the lobby and supplies staged scenes of it for the gallery. Declare
 * registers the windows, and AddTo then adds the factory, button, reward step and reminders, all
 * sharing one league manager. The gallery scenes go through AgainstBots, which prepares a bot
 * league before it builds the lobby.
 */
using Spindrift.Lobby;

namespace Spindrift.Leaderboards;

/// <summary>Sets up the league's button in the lobby, its windows and its reminders.</summary>
sealed class LeagueScreensFeature : Feature
{
    public override IEnumerable<(string, Func<SceneObject>)> Gallery =>
    [
        ("league", static () => AgainstBots(static _ => LeaderboardsPopupFactory.Show(LeaderboardsPopups.Main))),
        ("league-button", static () => AgainstBots(static _ => { })),
        ("league-rival", static () => AgainstBots(static league => BotProfilePanel.Show(league.GetLeaderboardEntries()[0]))),
        ("league-booster", static () => AgainstBots(static _ => LeaderboardsPopupFactory.Show(LeaderboardsPopups.Booster))),
        ("league-rewards", static () => AgainstBots(static _ => LeaderboardsPopupFactory.Show(LeaderboardsPopups.WeeklyReward))),
        ("league-result", static () => AgainstBots(WinTheWeek)),
    ];

    public override void Declare(Scenes scenes) => LeaderboardsPopupFactory.Declare();

    public override void AddTo(LobbyLayers lobby)
    {
        // Without a loaded league the lobby gets none of these parts, so they can rely on a loaded
        // manager when they are created.
        if (Resolver.Find<LeaderboardManager>() is not { IsLoaded: true } league) return;
        lobby.Windows.Add(new LeaderboardsPopupFactory());
        LeaderboardWidget.AddTo(lobby, league);
        lobby.AddStep(new LeaderboardShowRewardIdleScenario(league, lobby.Idle), LobbyTurn.Reward);
        lobby.Flow.Add(new LeaderboardNotificationController(league));
    }

    static void WinTheWeek(LeaderboardManager league)
    {
        league.DebugAddRp(100_000);
        // The points come first and the clock then jumps by one full cycle, so the week ends with
        // them counted and leaves a reward to show.
        DateTimeProvider.Now = DateTimeProvider.Now.AddDays(league.Config!.CycleDurationDays);
        WeeklyResultsPanel.Show(league.GetUnclaimedReward()!);
    }

    /// <summary>
    /// The league is prepared before the lobby is built, since the button reads it. The given
    /// action runs half a second later, once the lobby stands.
    /// </summary>
    static SceneObject AgainstBots(Action<LeaderboardManager> open)
    {
        var league = Resolver.Need<LeaderboardManager>();
        league.PlayWithBotsForThisRun();
        league.DebugAddRp(40);
        return LobbyContext.Build().With(GalleryStage.Does(() => open(league), after: 0.5f));
    }
}
