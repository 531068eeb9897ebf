using Spindrift.Leaderboards;
using Spindrift.Modes;
using Spindrift.Outside;
using static Spindrift.Modes.InfiniteLeaderboardPeriod;
using static Spindrift.Tests.TestDaily;

namespace Spindrift.Tests;

public sealed class DailyTableTests
{
    const string Monday = "2026-03-02";

    [Theory]
    [MemberData(nameof(All), MemberType = typeof(TestDaily))]
    public void Bots_only_get_better_and_their_week_is_the_best_of_its_days(string name)
    {
        using var game = new TestShop();
        var tables = Mode(name).Leaderboards;
        var (week, day) = (new Dictionary<string, long>(), new Dictionary<string, long>());
        DateTimeProvider.UtcNow = InfiniteClock.NextWeekResetUtc(InfiniteClock.UtcNow).AddSeconds(-2);
        for (var step = 0; step < 7 * 4; step++)
        {
            if (step % 4 == 0) day.Clear();
            Pass(0.25);
            var table = tables.GetTable(Day);
            Assert.InRange(table.Entries.Count, Math.Max(day.Count + 1, step % 4 == 3 ? 85 : 20), step % 4 == 0 ? 110 : 190);
            Assert.Equal((0, table.Entries.Count), (table.PlayerRank, table.Entries[^1].Rank));
            foreach (var row in table.Entries)
            {
                Assert.True(row.Score >= day.GetValueOrDefault(row.Id));
                (day[row.Id], week[row.Id]) = (row.Score, Math.Max(row.Score, week.GetValueOrDefault(row.Id)));
            }
            Assert.Equal(week, tables.GetTable(Week).Entries.ToDictionary(static row => row.Id, static row => row.Score));
        }
        Assert.NotNull(tables.GetTable(Day).Entries[0].Avatar);
        Assert.Distinct(tables.GetTable(Week).Entries.Select(static row => row.Name));
    }

    [Theory]
    [InlineData("infinite_rings")]
    [InlineData("time_attack_ms")]
    public void A_week_among_signed_in_players_holds_whatever_its_days_have_shown(string table)
    {
        var house = new HouseGames();
        using var game = TestLeague.SignedIn(new MemoryStorage(), house);
        DateTimeProvider.UtcNow = InfiniteClock.NextWeekResetUtc(InfiniteClock.UtcNow);
        Dictionary<string, long> seen = [];
        for (var step = 0; step < 7 * 4; step++, Pass(0.25))
        {
            foreach (var (id, score) in Rivals(ScoreSpan.Daily)) seen[id] = Math.Max(score, seen.GetValueOrDefault(id));
            var week = Rivals(ScoreSpan.Weekly);
            Assert.All(seen, row => Assert.True(week.GetValueOrDefault(row.Key) >= row.Value));
            seen = week;
        }

        Dictionary<string, long> Rivals(ScoreSpan span)
        {
            ScorePage? page = null;
            house.LoadScores(new(table, ScoreStart.TopScores, 200, ScoreCollection.Public, span), answer => page = answer);
            game.Until(() => page != null);
            return page!.Rows.ToDictionary(static row => row.UserId, static row => row.Value);
        }
    }

    [Theory]
    [InlineData(Infinite, 49, 4, 10)]
    [InlineData(Infinite, 39, 60, 100)]
    [InlineData(TimeAttack, 225_000, 4, 10)]
    [InlineData(Duel, 1000, 50, 70)]
    [InlineData(Duel, 1100, 5, 12)]
    public void A_good_score_earns_a_reward_on_most_days_and_a_usual_one_stands_in_the_middle(string name, int score, int from, int to)
    {
        using var game = new TestShop();
        var places = Enumerable.Range(0, 41).Select(day =>
            Mode(name).Leaderboards.GetFinalTable(Day, InfiniteClock.DayKey(InfiniteClock.UtcNow.AddDays(day)), score).PlayerRank);
        Assert.InRange(places.Order().ElementAt(20), from, to);
    }

    [Theory]
    [InlineData(Infinite, false, false, 1)]
    [InlineData(TimeAttack, true, false, 100)]
    [InlineData(Duel, true, true, 0)]
    public void Each_mode_has_its_rule_for_equal_scores(string name, bool winsLive, bool winsFinal, int margin)
    {
        using var game = new TestShop();
        var (mode, morning) = (Mode(name), InfiniteClock.NextDayResetUtc(InfiniteClock.UtcNow));
        var (tables, day) = (mode.Leaderboards, InfiniteClock.DayKey(morning));
        var bots = tables.GetFinalTable(Day, day, 0);
        var top = (int)bots.ScoreAtPlace(1);
        DateTimeProvider.UtcNow = morning.AddSeconds(2);
        mode.Record(top);
        Pass(0.9999);
        Assert.Equal((winsLive, winsFinal), (tables.GetTable(Day).PlayerRank == 1, tables.GetFinalTable(Day, day, top).PlayerRank == 1));

        var target = tables.GetNextRewardTarget(bots, bots.ScoreAtPlace(12) - 1)!;
        Assert.Equal(new(10, bots.ScoreAtPlace(10) + margin), target);
        Assert.InRange(tables.GetFinalTable(Day, day, (int)target.RingsNeeded).PlayerRank, 1, 10);
        Assert.Null(tables.GetNextRewardTarget(bots, top + margin));
    }

    /// <summary>Rows are written "rank:score", the player's with a star.</summary>
    [Theory]
    [InlineData("1:50 2:40 3:30 4:20 5:10* 6:5", 35, "1:50 2:40 3:35* 4:30 5:20 6:5")]
    [InlineData("1:50 2:40 3:30*", 40, "1:50 2:40 3:40*")]
    [InlineData("70:9* 1:50 71:8", 3, "1:50 70:9* 71:8")]
    [InlineData("1:50 2:40 90:7", 60, "1:60* 2:50 3:40 91:7")]
    [InlineData("1:50 2:40", 0, "1:50 2:40")]
    public void A_best_that_the_service_does_not_know_yet_moves_only_the_rows_that_it_passes(string fetched, int best, string shown)
    {
        using var game = new TestShop();
        var table = Mode(Duel).Leaderboards.BuildOnlineTable(Day, Monday, new() { entries = Rows(fetched) }, best);
        Assert.Equal(shown, string.Join(' ', table.Entries.Select(static row => $"{row.Rank}:{row.Score}{(row.IsPlayer ? "*" : "")}")));
    }

    [Theory]
    [InlineData(Infinite, 45)]
    [InlineData(TimeAttack, 200_000)]
    public void A_best_waits_for_the_sign_in_and_the_fetched_rows_decide_the_day_also_after_a_restart(string name, int score)
    {
        var files = new MemoryStorage();
        int place;
        using (var game = TestLeague.Start(files, new HouseGames()))
        {
            Mode(name).Record(score);
            game.Play(0.3f);
            Assert.Equal((true, false), (Mode(name).Leaderboards.ShouldOfferLogin, Mode(name).Leaderboards.GetTable(Day).IsOnline));
            Assert.Equal(Monday, Preferences.GetText(Mode(name).Leaderboards.PendingKey(Day)!));
        }
        using (var game = TestLeague.SignedIn(files))
        {
            var tables = Mode(name).Leaderboards;
            game.Until(() => tables.GetTable(Week).IsOnline && !tables.IsRefreshing);
            var table = tables.GetTable(Day);
            Assert.Equal((HouseGames.PlayerId, score), (table.Player!.Id, table.Player.Score));
            Assert.False(Preferences.Has(tables.PendingKey(Day)!));
            Assert.InRange(place = table.PlayerRank, 5, 40);
            Preferences.Set(DateTimeProvider.PREFS_NAME, DailyBots.SecondsPerDay);
        }
        using var tomorrow = TestLeague.SignedIn(files);
        Assert.True(Mode(name).Rewards.DaySummaryToShow is { online: true } result && result.place == place);
    }

    [Theory]
    [InlineData(Infinite, 0)]
    [InlineData(TimeAttack, 1)]
    public void A_service_that_falls_silent_is_given_up_and_its_player_has_no_place_or_one_among_bots(string name, int place)
    {
        var services = new Silent();
        using var game = TestLeague.Start(services: services);
        var mode = Mode(name);
        mode.Record(Unbeaten);
        Assert.True(mode.Leaderboards.IsRefreshing);
        var asked = services.Asked;
        mode.Leaderboards.Refresh(force: false);
        Assert.Equal(asked, services.Asked);
        game.Game.Step(frames: 320, seconds: 0.1f);
        Assert.False(mode.Leaderboards.IsRefreshing);
        Pass(1);
        Assert.Equal(place, mode.Rewards.DaySummaryToShow!.place);
        mode.Leaderboards.SubmitPending();
        Assert.False(Preferences.Has(mode.Leaderboards.PendingKey(Day)!));
    }

    [Fact]
    public void In_the_last_hour_of_a_day_its_rows_are_fetched_unasked()
    {
        using var game = TestLeague.SignedIn(new MemoryStorage());
        var tables = Mode(Infinite).Leaderboards;
        game.Until(() => tables.GetTable(Day).IsOnline && !tables.IsRefreshing);
        foreach (var (hoursLeft, fetches) in ((int, bool)[])[(3, false), (1, true)])
        {
            var then = DateTimeProvider.UtcNow = InfiniteClock.NextDayResetUtc(InfiniteClock.UtcNow).AddHours(-hoursLeft);
            for (var passed = 0; passed < 640; passed += 2)
            {
                game.Game.AwaitWorkers();
                game.Game.Step(seconds: 2);
            }
            Assert.Equal((true, fetches), (tables.GetTable(Day).IsOnline, tables.GetTable(Day).UpdatedUtc > then));
        }
    }

    [Theory]
    [InlineData("""{"periodKey":"2026-03-02","fetchedUtcTicks":-5,"entries":[{"playerId":"a","score":9,"rank":1}]}""")]
    [InlineData("""{"periodKey":"2026-03-02","entries":[{}]}""")]
    [InlineData("""{"periodKey":"2026-03-01","entries":[{"playerId":"a","score":9,"rank":1}]}""")]
    public void Stored_rows_that_are_damaged_or_old_count_as_none(string stored)
    {
        using var game = TestLeague.Start(services: new HouseGames());
        Preferences.Set("inf_lb_day", stored);
        Assert.False(Mode(Infinite).Leaderboards.GetTable(Day).IsOnline);
    }

    [Fact]
    public void A_rival_is_one_of_the_five_players_who_stand_nearest()
    {
        using var game = TestLeague.Start(services: new HouseGames());
        var ratings = Resolver.Need<DuelTable>().RatingLeaderboard;
        Assert.Null(ratings.PickOpponent(1000));
        var rows = Rows("1:1500 2:1100 3:1010 4:1000* 5:980 6:900 7:700 8:0");
        Preferences.Set(DuelRatingLeaderboardCache.Key, RecordJson.Write(new DuelRatingLeaderboardCache { entries = rows }));
        var picked = Enumerable.Range(0, 99).Select(_ => ratings.PickOpponent(1000)!.score);
        Assert.Equal([700, 900, 980, 1010, 1100], picked.Distinct().Order());
    }

    [Fact]
    public void A_duel_counts_for_the_tables_and_puts_the_player_among_those_of_like_rating()
    {
        using var game = TestLeague.SignedIn(new MemoryStorage());
        var league = Resolver.Need<DuelTable>();
        foreach (var won in (bool[])[true, false])
        {
            DuelRating.RecordMatch(won, DuelRating.Current);
            league.RecordDuel();
        }
        game.Play(1);
        Assert.Equal((1020, 2), (league.Leaderboards.GetTable(Day).Player!.Score, league.Progress.DayFights));
        Assert.Equal((true, false), (league.ConsumeReturnToWindow(), league.ConsumeReturnToWindow()));
        Assert.False(Preferences.Has(DuelRatingLeaderboard.PendingSubmitKey));
        Assert.True(Resolver.Need<IDuelOpponentProvider>().PickOpponent() is { IsRealPlayer: true, Rating: > 960 and < 1040 });
    }

    static List<RealPlayerEntry> Rows(string text) =>
    [
        .. from row in text.Split(' ')
        let cells = row.TrimEnd('*').Split(':')
        select new RealPlayerEntry
        {
            playerId = row, rank = int.Parse(cells[0]), score = int.Parse(cells[1]), isCurrentPlayer = row[^1] == '*',
        },
    ];

    /// <summary>Signs in, and never answers again.</summary>
    sealed class Silent : IGameServicesClient
    {
        public int Asked;

        public ServiceUser? LocalUser => new("me", "Ada", "");

        public void Activate() { }

        public void SignInSilently(Action<SignInStatus> done) => done(SignInStatus.Success);

        public void SignInManually(Action<SignInStatus> done) => SignInSilently(done);

        public void ReportScore(long score, string tableId, Action<bool> done) { }

        public void LoadScores(ScoreQuery query, Action<ScorePage?> done) => Asked++;

        public void LoadUsers(IReadOnlyList<string> ids, Action<IReadOnlyList<ServiceUser>> done) { }
    }
}
