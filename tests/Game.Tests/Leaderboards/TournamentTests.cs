using Spindrift.App;
using Spindrift.Leaderboards;
using Spindrift.Outside;
using static Spindrift.Leaderboards.BaseTournamentController;

namespace Spindrift.Tests;

public sealed class TournamentTests : IDisposable
{
    const int Day = 24 * 60 * 60;

    readonly TestStudio _studio = new();
    TestGame _game = null!;
    int _ahead;

    static RingsTournamentController Rings => Resolver.Need<ITournamentsManager>().GetCurrentTournamentByType<RingsTournamentController>()!;

    static long Gems => TestShop.Gems;

    public void Dispose()
    {
        using (_studio) _game?.Dispose();
    }

    [Fact]
    public void A_player_qualifies_joins_climbs_claims_and_is_offered_the_next()
    {
        Launch(new MemoryStorage(), downloads: true);
        Await<TournamentQualifyPopup>().onCloseButton();
        var gems = Gems;
        FinishRun(rings: 14);
        Rings.GetCurrentReward();
        Assert.True(Rings.IsQualifying);
        FinishRun(rings: 1);

        Assert.True(Resolver.Need<SceneLoaderManager>().ReloadScene());
        _studio.Play(_game, 6);
        Assert.Equal(0, Rings.ScoresToShowInLobbyIconAnim);
        Find.First<TournamentLobbyIcon>()!.OnButtonClick();
        Go(Await<TournamentQualifyPopup>());
        var table = Await<TournamentStandingsPopup>();
        Assert.Equal((15, 0), (Rings.LeaderboardStat.MyScore, Rings.PlayersScores));
        FinishRun(rings: 500);
        _studio.Play(_game, 0.2f);
        Assert.Equal((1, 20), (Rings.MyPlace, table.Object.AllBelow<RankedRow>(inactive: false).Count));

        Pass(Day + 10);
        _studio.Until(_game, static () => Rings.IsCounting);
        FinishRun(rings: 7);
        Assert.Equal(0, Rings.PlayersScores);
        Pass(60);
        _studio.Until(_game, static () => Rings.IsRewarding && Rings.HasFinalStandings);
        Go(table);
        Rings.GetCurrentReward();
        Assert.Equal(gems + 40, Gems);
        var league = Await<TournamentLeaguePopup>();
        Assert.Equal(("Bronze", "Silver"), (Rings.MyLeague, Rings.NewLeague));
        Go(league);
        _studio.Until(_game, static () => Rings is { id: "2", IsActive: true });
        Assert.Equal((0, gems + 40), (Rings.Stage, Gems));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_prize_is_paid_once_wherever_the_game_is_killed(bool withShow)
    {
        var device = new MemoryStorage();
        Launch(device);
        Join(points: 500);
        Pass(Day + 600);
        _studio.Until(_game, static () => Rings.IsRewarding && Rings.HasFinalStandings);
        Saving.Now();
        _studio.Play(_game, 1);
        var (gems, kills) = (Gems, new Kills(device));
        if (withShow) CoroutineRunner.ImmortalInstance!.Run(Rings.CompleteTournament());
        else Rings.GetCurrentReward();
        kills.Step(_game, 4);
        Assert.Equal(gems + 40, Gems);
        _game.Dispose();

        kills.LookAtEach((copy, _) =>
        {
            Launch(copy);
            _studio.Play(_game, 1.5f);
            Rings.GetCurrentReward();
            Assert.Equal(gems + 40, Gems);
            _game.Dispose();
        });
    }

    [Fact]
    public void Points_earned_while_others_are_under_way_or_the_server_is_down_count_once()
    {
        Launch(new MemoryStorage());
        Join(points: 20);
        Rings.AddScores(5);
        Rings.AddScores(7);
        _studio.Play(_game, 0.2f);
        Assert.Equal((32, 0), (Rings.LeaderboardStat.MyScore, Rings.PlayersScores));

        _game.Expect("/tournament/1");
        _studio.Faults.Add("/tournament/1", Fault.ServerError, times: 1);
        Rings.AddScores(3);
        _studio.Play(_game, 0.2f);
        Assert.Equal((32, 3), (Rings.LeaderboardStat.MyScore, Rings.PlayersScores));
        Rings.GetTournamentInfo();
        _studio.Play(_game, 0.2f);
        Assert.Equal((35, 0), (Rings.LeaderboardStat.MyScore, Rings.PlayersScores));
    }

    [Fact]
    public void A_tournament_that_ended_while_the_game_was_closed_comes_before_the_new_one()
    {
        var device = new MemoryStorage();
        Launch(device);
        Join(points: 20);
        Pass(Day + 600, isPlayed: false);
        _game.Dispose();
        Launch(device);
        Await<TournamentStandingsPopup>();
        Assert.Equal(("1", States.REWARDING, "tournament_other"), (Rings.id, Rings.CurrentState, Rings.GetReawrdProduct!.Name));
    }

    [Fact]
    public void An_answer_that_comes_after_the_stop_does_not_wake_the_tournament()
    {
        Launch(new MemoryStorage());
        Join(points: 20);
        Rings.GetTournamentSettings(withSettings: false);
        Rings.StopTournamentSilent();
        _studio.Play(_game, 1);
        Assert.Equal((false, -1, ""), (Rings.IsOn, Rings.Stage, Rings.UnfinishedTournament));
        Assert.Null(Find.First<TournamentLobbyIcon>());
    }

    [Fact]
    public void A_tester_sets_league_and_points_and_brings_a_stopped_tournament_back()
    {
        Launch(new MemoryStorage());
        Await<TournamentQualifyPopup>().onCloseButton();
        Rings.DebugChangeScore(20);
        _studio.Play(_game, 0.2f);
        Assert.Equal((20, 0), (Rings.LeaderboardStat.MyScore, Rings.PlayersScores));
        Rings.GetCurrentReward();
        Rings.DebugSetLeague("Gold");
        _studio.Play(_game, 0.2f);

        // The standings arrive while the server's answer about the points is still on its way.
        _studio.Faults.Add("/tournament/1", Fault.Stall);
        Rings.DebugChangeScore(50);
        _studio.Play(_game, 0.2f);
        Rings.GetTournamentInfo();
        _studio.Play(_game, 0.2f);
        _studio.Faults.Heal();
        _studio.Play(_game, 0.2f);
        Assert.Equal(("Gold", 50, 0), (Rings.MyLeague, Rings.LeaderboardStat.MyScore, Rings.PlayersScores));

        Rings.StopTournamentSilent();
        Rings.DebugChangeState(States.MAIN);
        _studio.Play(_game, 1);
        Assert.Equal(("1", true, States.MAIN), (Rings.id, Rings.IsActive, Rings.CurrentState));
    }

    [Fact]
    public void A_timed_board_that_has_finished_is_shown_until_its_reward_is_dealt_with()
    {
        Launch(new MemoryStorage());
        var boards = Resolver.Need<LeaderboardController>();
        boards.rewards = [.. Enumerable.Repeat("tournament_other", 20)];
        Assert.Empty(_studio.Calls("/leaderboards"));
        var board = new CoroutineTask<LeaderboardStat>(() => boards.GetLeaderboard(LeaderboardType.timed, LeaderboardKind.level));
        _studio.Until(_game, () => !board.MoveNext());
        Assert.Equal((20, 20, true), (board.Result!.LeaderboardData.Count, board.Result.MyPlace, board.Result.InTable));
        Assert.InRange(boards.GetEndDate(LeaderboardType.timed, LeaderboardKind.level),
            DateTime.UtcNow.AddDays(-2), DateTime.UtcNow.AddDays(2));
        var first = boards.GetLastTimedLeaderBoardName(LeaderboardKind.level);

        Pass(Day);
        boards.UpdateCurrentLeaderboards();
        _studio.Until(_game, () => boards.GetRewardPlace(LeaderboardKind.level) == 20);
        _studio.Play(_game, 0.2f);
        Assert.Equal(first, boards.GetLastTimedLeaderBoardName(LeaderboardKind.level));
        boards.ResetEstimatedLeaderboard(LeaderboardKind.level);
        Assert.NotEqual(first, boards.GetLastTimedLeaderBoardName(LeaderboardKind.level));
        Assert.Null(boards.GetRewardByPlace(0));
    }

    [Fact]
    public void Among_equals_the_player_stands_first_and_broken_standings_are_not_taken()
    {
        var team = new TournamentTeamStatController();
        team.UpdateTeamStat(JSONNode.Parse("""{"teamId":"a","7":{"score":5},"8":{"score":"9","league_id":"3"},"0":{"score":5}}"""), null);
        team.UpdateTeamStat(JSONNode.Parse("""{"teamId":"b","0":{"score":50},"1":4}"""), null);
        Assert.Equal(("a", 19, 2, 5, 2), (team.teamId, team.TeamScores, team.MyPlace, team.MyScore, team.GetTeamStat[0].league_id));
    }

    [Theory]
    [InlineData(5.5, "newTournament5")]
    [InlineData(-3.5, "newTournament-3")]
    [InlineData(13, "newTournament12")]
    public void The_topic_goes_by_whole_hours(double offset, string topic) =>
        Assert.Equal(topic, TournamentsManager.TopicOf(TimeSpan.FromHours(offset)));

    static void FinishRun(int rings)
    {
        var (bus, args) = (Resolver.Need<IGameEventObserverble>(), new GameEventsArgs());
        args.SetArg("ringsDestroyed", $"{rings}");
        Rings.OnNext(GameplayEvents.RunStarted, new GameEventsArgs());
        bus.Notify(GameplayEvents.RunFinished, args);
    }

    void Go(Popup popup)
    {
        _studio.Play(_game, 0.2f);
        popup.Object.AllBelow<PushButton>(inactive: false).Single(static button => button.Object.Name == "Go").Click();
    }

    T Await<T>() where T : Popup
    {
        for (var i = 0; i < 40 && Resolver.Need<IPopupManager>().ActivePopup is not T; i++) _studio.Play(_game, 0.25f);
        _studio.Play(_game, 0.6f);
        return Assert.IsType<T>(Resolver.Need<IPopupManager>().ActivePopup);
    }

    /// <summary>Into the lobby, as a player who has come far enough.</summary>
    void Launch(IStorage device, bool downloads = false)
    {
        _game = _studio.Start(device);
        if (downloads) _studio.Server.ContentFolder = Path.Combine(AppContext.BaseDirectory, "server");
        else CustomBuildSettings.Instance.includedBundles = [.. BundlesSources.Instance.BundleNames];
        // Without the others, which would have their own to say in the lobby as days pass.
        var others = FeatureList.Optional().Select(static feature => feature.GetType().Name)
            .Except(["LobbyIconsFeature", "TimedLeaderboardsFeature", "TournamentsFeature"]).ToList();
        _studio.Load(_game, new SpindriftApp(FeatureList.All().FindAll(feature => !others.Contains(feature.GetType().Name))));
        DateTimeProvider.Now = DateTimeProvider.ToLocal(DateTime.UtcNow.AddSeconds(_ahead));
        foreach (var level in Resolver.Need<SimpleLevelManager>().Levels.Take(2)) level.Complete();
        _studio.Play(_game, 0.2f);
        if (downloads) _studio.Until(_game, static () => Rings.ConditionsAreMet);
        Resolver.Need<ITournamentsManager>().TryUpdateState();
        for (var i = 0; i < 40 && !Rings.IsActive; i++) _studio.Play(_game, 0.25f);
        Assert.True(Rings.IsActive);
    }

    void Join(int points)
    {
        Await<TournamentQualifyPopup>().onCloseButton();
        Rings.AddScores(points);
        Rings.GetCurrentReward();
        _studio.Until(_game, () => Rings.LeaderboardStat.MyScore == points);
    }

    /// <summary>For the server and the game alike.</summary>
    void Pass(int seconds, bool isPlayed = true)
    {
        _ahead += seconds;
        lock (_studio.Server.Players)
        {
            _studio.Server.Players.Shared("clock")["ahead"] = _ahead;
            _studio.Server.Players.Save();
        }
        DateTimeProvider.Now = DateTimeProvider.Now.AddSeconds(seconds);
        if (isPlayed) _studio.Play(_game, 1.2f);
    }
}
