/*
 * Builds the gallery's tournament scenes by driving a real controller with made-up data instead of
 * server answers. Each entry of All hands Stage a state and the action that opens its popup. Stage
 * builds the lobby and, after a delay, creates and starts the controller, feeds it a league update
 * and the result of Document, adds the lobby icon and only then runs that action. The order
 * matters, as the icon and the popup show what the controller holds by that time.
 */
using Spindrift.Lobby;
using static Spindrift.Leaderboards.BaseTournamentController;

namespace Spindrift.Leaderboards;

/// <summary>Gallery scenes: a tournament without a server, from a document made here.</summary>
static class TournamentScenes
{
    /// <summary>
    /// The awards are keyed by league, so "Gold" here matches the league that Stage reports to the
    /// controller.
    /// </summary>
    const string Awards = """
        {"Gold": {"qualify-award": {"step": 1, "scores": 15, "award": "tournament_qualify"},
        "total-award": {"place1": "tournament_place_1", "place10": "tournament_place_10"}}}
        """;

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("tournament-icon", static () => Stage(States.MAIN, static _ => { })),
        ("tournament-qualify", static () => Stage(States.QUALIFYING, static tournament => tournament.OpenQualifyPopup())),
        ("tournament-table", static () => Stage(States.MAIN, static tournament => tournament.OpenLeaderboardPopup())),
        ("tournament-prize", static () => Stage(States.REWARDING, static tournament => tournament.OpenLeaderboardPopup())),
        ("tournament-league", static () => Stage(States.LEAGUE_UPDATE, static tournament => tournament.OpenLeagueUpdatePopup())),
    ];

    static SceneObject Stage(States state, Action<BaseTournamentController> open) => LobbyContext.Build().With(GalleryStage.Does(() =>
    {
        var tournament = TournamentsFeature.Rings("gallery");
        tournament.Init(Resolver.Need<ServerSidePrefs>(), Resolver.Need<SceneLoaderManager>());
        tournament.Run("shown");
        (tournament.PrefsState, tournament.PlayersScores, tournament.ScoresToShowInLobbyIconAnim) = ((int)state, 9, 9);
        // This update, the Run call and the document all use the id "shown", so they describe one
        // tournament.
        tournament.OnLeagueUpdate(new JSONClass { ["league"] = "Gold", ["prev_league"] = "Silver", ["tournament_id"] = "shown" });
        tournament.UpdateTournamentInfo(Document(state));

        var things = RingsTournamentIcon.Blueprint();
        // The icon stays inactive until the controller is injected, so that it never becomes
        // active without a tournament.
        things.ActiveSelf = false;
        Resolver.Need<LobbyIdleScenario>().Object.Add(things);
        things.Get<TournamentIdleScenarioContainer>()!.Inject(tournament);
        things.ActiveSelf = true;
        open(tournament);
    }, after: 0.5f));

    static JSONClass Document(States state)
    {
        var team = new JSONClass { ["0"] = new JSONClass { ["score"] = "190" } };
        // Integer division gives falling scores, 2400 / 7 = 342 for the first bot and 2400 / 20 =
        // 120 for the fourteenth. The player's 190 lies between 200 and 184, which puts the own
        // row amid the table.
        foreach (var (i, bot) in BotCast.Pool().personas.Take(14).Index())
            team[$"{i + 1}"] = new JSONClass { ["game_name"] = bot.name, ["photo"] = bot.avatar, ["score"] = $"{2400 / (i + 7)}" };
        // States after MAIN need a tournament that is over, so their end lies an hour back.
        var end = DateTimeProvider.UtcNow.AddHours(state > States.MAIN ? -1 : 14.3);
        return new JSONClass
        {
            ["id"] = "shown", ["stage"] = state == States.QUALIFYING ? "0" : "1", ["team_stat"] = team,
            ["end_date"] = end.ToString(DateFormat, StringTools.culture), ["settings"] = StrictJson.ReadObject(Awards)!,
        };
    }
}
