using Spindrift.Dormant;
using Spindrift.Leaderboards;
using Spindrift.Outside;
using static Spindrift.Tests.TestLeague;

namespace Spindrift.Tests;

public sealed class OnlineLeagueTests
{
    static LeaderboardEntry[] Real => [.. League.GetLeaderboardEntries().Where(static row => row.isRealPlayer)];

    [Fact]
    public void The_league_waits_for_the_player_who_signs_in_once_and_finds_the_same_rivals_after_a_restart()
    {
        var files = new MemoryStorage();
        (string, int)[] rivals;
        using (var game = Start(files, new HouseGames()))
        {
            game.Play(0.3f);
            Run(10);
            Assert.Equal((true, 0), (League.IsAwaitingLogin, League.GetLeaderboardEntries().Count));
            List<bool> answers = [];
            League.TryManualLogin(answers.Add);
            game.Play(0.3f);
            Find.All<Overlay>().Single().Dismiss();
            game.Play(1);
            League.TryManualLogin(answers.Add);
            game.Play(0.3f);
            Find.All<InputField>().Single().Text = " Ada ";
            Find.All<PushButton>().Single(static button => button.Object.Name == "SignIn").Click();
            game.Until(static () => Real.Length == 15 && Real.All(static row => row.avatar != null) && League.PlayerAvatar != null);
            Assert.Equal([false, true], answers);
            Assert.Equal(("Ada", 31), (League.GetPlayerEntry()!.displayName, League.GetLeaderboardEntries().Count));
            rivals = [.. Real.Select(static row => (row.displayName, row.currentRp))];
        }
        using var again = SignedIn(files);
        Assert.Equal(rivals, Real.Select(static row => (row.displayName, row.currentRp)));
        Pass(2);
        League.OnLeaderboardOpened("test");
        again.Play(1);
        Assert.True(Real[0].currentRp > rivals[0].Item2);
    }

    [Fact]
    public void Signed_out_the_rivals_go_on_as_bots_with_their_pictures_and_each_run_asks_again()
    {
        var files = new MemoryStorage();
        using (SignedIn(files)) { }
        files.Delete("house_games.json");
        using var game = Start(files, new HouseGames());
        game.Play(0.3f);
        League.PlayWithBotsForThisRun();
        game.Until(static () => League.GetLeaderboardEntries().Count(static row => row.botId.StartsWith("real_")) == 15);
        Assert.Equal((0, false), (Real.Length, League.IsAwaitingLogin));
        game.Until(static () => League.GetCachedRealEntries()!.All(static real => real.avatarTexture != null));
        League.OnRunStarted();
        game.Play(0.3f);
        Run(10);
        Assert.Equal((true, 600), (League.IsAwaitingLogin, League.PlayerRp));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_week_that_ends_while_the_game_is_closed_is_decided_among_the_players_last_seen(bool isStillSignedIn)
    {
        var files = new MemoryStorage();
        int place;
        using (SignedIn(files))
        {
            Run(200);
            place = League.GetPlayerRank();
            Pass(4);
        }
        if (!isStillSignedIn) files.Delete("house_games.json");
        using var game = Start(files, new HouseGames());
        game.Play(0.3f);
        if (!isStillSignedIn) League.PlayWithBotsForThisRun();
        Assert.Equal(place, League.GetUnclaimedReward()?.finalRank);
    }

    [Fact]
    public void When_the_week_turns_the_new_rivals_come_by_themselves()
    {
        using var game = SignedIn(new MemoryStorage());
        DateTimeProvider.Now = DateTimeProvider.Now.AddSeconds(League.GetSecondsUntilCycleEnd() - 1);
        var before = League.ActiveCycleId;
        game.Play(3);
        Assert.NotEqual(before, League.ActiveCycleId);
        Assert.Equal(15, Real.Length);
    }

    [Fact]
    public void Who_has_declined_plays_on_after_a_restart_and_is_asked_again()
    {
        var files = new MemoryStorage();
        using (var first = Start(files, new HouseGames()))
        {
            first.Play(0.3f);
            League.PlayWithBotsForThisRun();
        }
        using var game = Start(files, new HouseGames());
        game.Play(0.3f);
        Run(10);
        Assert.Equal((true, 600), (League.IsAwaitingLogin, League.PlayerRp));
    }

    [Theory]
    [InlineData(0, 9000)]       // Monday: the service's week began within ours
    [InlineData(4, 500)]        // Friday: it began before ours
    public void A_higher_score_of_the_service_counts_only_when_it_is_of_this_week(int days, int points)
    {
        var services = new Services();
        using var game = SignedIn(new MemoryStorage(), services);
        Pass(days);
        Sync(game);
        services.OwnScore = 9000;
        Sync(game);
        Assert.Equal(points, League.PlayerRp);
    }

    [Fact]
    public void What_was_refused_or_earned_while_a_score_was_under_way_is_sent_later()
    {
        var services = new Services();
        using var game = SignedIn(new MemoryStorage(), services);
        Run(10);
        services.Refuses = true;
        Run(10);
        game.Play(0.3f);
        services.Refuses = false;
        Sync(game);
        Sync(game);
        Assert.Equal([500, 600, 700], services.Taken);
    }

    [Fact]
    public void Another_account_begins_the_week_anew()
    {
        var services = new Services();
        using var game = SignedIn(new MemoryStorage(), services);
        Run(100);
        (services.Id, services.OwnScore) = ("other", 800);
        Run(100);
        game.Play(1);
        Assert.Equal(800, League.PlayerRp);
        Assert.DoesNotContain(2500, services.Taken);
    }

    [Fact]
    public void Stored_rivals_do_not_replace_those_that_were_fetched_meanwhile()
    {
        var files = new MemoryStorage();
        using (SignedIn(files)) { }
        using var game = SignedIn(files, new Services { AnswersAtOnce = true });
        Assert.Equal(["stranger"], Real.Select(static row => row.botId));
    }

    [Fact]
    public void All_tables_share_one_sign_in_and_a_page_can_be_centred_on_the_player()
    {
        var (files, house) = (new MemoryStorage(), new HouseGames());
        house.Tables["rings"] = new() { Players = 100, Least = 25, Most = 55 };
        using var game = SignedIn(files, house);
        var table = new GooglePlayGamesLeaderboardService(LeaderboardPeriod.Daily);
        table.Initialize("rings");
        table.SubmitScore(28, null);
        table.SubmitScore(5, null);
        var rows = Load().entries;
        Assert.Equal((25, 25, 28), (rows.Count, rows.DistinctBy(static row => row.displayName).Count(), rows[12].score));
        Assert.True(rows[12].isCurrentPlayer);
        Assert.Equal(rows[12], rows.Single(static row => row.avatarUrl.EndsWith("avSeal")));
        Pass(1);
        Assert.DoesNotContain(Load().entries, static row => row.isCurrentPlayer);

        LeaderboardFetchResult Load()
        {
            LeaderboardFetchResult? result = null;
            table.LoadPlayerCenteredScores(100, fetched => result = fetched);
            game.Until(() => result != null);
            return result!;
        }
    }

    static void Sync(TestShop game)
    {
        League.OnLeaderboardOpened("test");
        game.Play(0.5f);
    }

    /// <summary>Has one other player, of whom it knows nothing.</summary>
    sealed class Services : IGameServicesClient
    {
        public readonly List<long> Taken = [];
        public string Id = "me";
        public long OwnScore;
        public bool Refuses, AnswersAtOnce;

        public ServiceUser LocalUser => new(Id, Id, "");

        public void Activate() { }

        public void SignInSilently(Action<SignInStatus> done) => Answer(done, SignInStatus.Success);

        public void SignInManually(Action<SignInStatus> done) => SignInSilently(done);

        public void ReportScore(long score, string tableId, Action<bool> done)
        {
            if (!Refuses) Taken.Add(score);
            Answer(done, !Refuses);
        }

        public void LoadScores(ScoreQuery query, Action<ScorePage?> done) =>
            Answer(done, new(true, "Success", [new("stranger", 70, 1)], new(Id, OwnScore, 2)));

        public void LoadUsers(IReadOnlyList<string> ids, Action<IReadOnlyList<ServiceUser>> done) => Answer(done, []);

        void Answer<T>(Action<T> done, T answer)
        {
            if (AnswersAtOnce) done(answer);
            else CoroutineRunner.ImmortalInstance!.DelayedCall(() => done(answer), 2);
        }
    }
}
