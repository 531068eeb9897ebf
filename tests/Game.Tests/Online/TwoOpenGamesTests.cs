/*
 * Plays two games that stay open against one studio and compares them with a ledger that the test
 * keeps itself. A visit is Arrive, some deeds through Play, Leave, and Pass for the hours until
 * the next. Play notes what the player earned or bought; Check and CheckOwned compare that with
 * the device at a later arrival. _now is the time both share: open games follow it in Pass,
 * sleeping ones catch up in Wake, and closed ones get it when they open. The static accessors are
 * used inside a game's Do or Ask, so that they mean that game.
 */
using System.Text.Json.Nodes;
using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Modes;
using Spindrift.Offers;
using Spindrift.Outside;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>
/// One player with two devices on which the game stays open. They play here and there for a week, from Monday noon on, and go away from
/// an open game, let the device sleep, or close it.
/// </summary>
public sealed class TwoOpenGamesTests : IDisposable
{
    const int Visits = 18, Points = 100_000;

    /// <summary>
    /// Keys of the prefs records in which the features keep their state; Agree compares them
    /// between the devices as JSON.
    /// </summary>
    static readonly string[] s_records =
    [
        PrivilegesManager.StateKey, DailyQuestsManager.STATE_PREFS_KEY, LeaderboardSaveSystem.SaveKey, PrefsInfiniteStateStorage.PrefsKey,
        PrefsTimeAttackStateStorage.PrefsKey, PrefsDuelTableStateStorage.PrefsKey, DungeonMapProgress.PrefsKey,
        BattlePassEvent.EventName + "Progress", BattlePassEvent.EventName + BaseSinglePlayerEvent.LEVELS_PROGRESS_NAME,
    ];

    readonly TestStudio _studio = new();
    readonly MemoryStorage[] _devices = [new(), new()];

    /// <summary>Null for one that is closed.</summary>
    readonly OpenGame?[] _games = new OpenGame?[2];

    DateTimeOffset _now = new QuietClock().Begin;

    // What the player must have by now, and what was paid already.
    readonly HashSet<string> _paid = [];
    /// <summary>
    /// Best rings by day key. A day stays here after its reward is claimed; its key in _paid then
    /// tells Check not to look for the result.
    /// </summary>
    readonly Dictionary<string, int> _bests = [];
    /// <summary>
    /// _owed is what finished but unclaimed quests pay when the day changes. It stays apart from
    /// _coins until Check sees a new day.
    /// </summary>
    long _coins, _owed;
    string _day = "", _week = "";
    int _leaguePoints, _passPoints, _gifts;
    /// <summary>
    /// _paysOnce holds only with a steady line, since devices that cannot hear each other may both
    /// pay. _isFirst says whether the league week before this one had points, which makes rank 1
    /// the expected result.
    /// </summary>
    bool _paysOnce, _hasTicket, _isFirst;
    DateTime _month;

    static DailyQuestsManager Quests => Resolver.Need<DailyQuestsManager>();

    static LeaderboardManager League => Resolver.Need<LeaderboardManager>();

    static InfiniteManager Infinite => Resolver.Need<InfiniteManager>();

    static PrivilegesManager Vip => Resolver.Need<PrivilegesManager>();

    static IGlobalVariables Purse => Resolver.Need<IGlobalVariables>();

    static long Coins => Purse.GetCurrency(Currency.Coins);

    public TwoOpenGamesTests()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "server", "bundles")))
            _studio.Publish("bundles/" + Path.GetFileName(file), File.ReadAllBytes(file));
    }

    /// <summary>
    /// With a line that never breaks, each device shows all that was done, and nothing is paid twice. Without one, nothing that was bought
    /// is ever gone. In the end both have the same.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(1, false)]
    [InlineData(2, false)]
    public void A_week_here_and_there_loses_nothing(int seed, bool isSteady)
    {
        _paysOnce = isSteady;
        var dice = new Random(seed);
        // 18 gaps of 1 to 17 hours, 9 on average, come to about 162 hours, close to a week.
        for (var visit = 0; visit < Visits; visit++)
        {
            // With a steady line the second draw is skipped, so one seed gives different weeks in
            // the two modes.
            var (device, hasLine) = (dice.Next(2), isSteady || dice.Next(2) > 0);
            Arrive(device, hasLine);
            _games[device]!.Do(() =>
            {
                // The full ledger holds only where both devices hear of everything; purchases must
                // show whenever there is a line.
                if (isSteady) Check();
                if (hasLine) CheckOwned();
                for (var deeds = dice.Next(2, 8); deeds > 0; deeds--) Play(dice, hasLine);
                // Taken after the last deed, because the day may change before the next visit, and
                // Check then adds this sum to the coins.
                _owed = Owed();
            });
            // 0 closes the game and 1 puts it to sleep; 2 and 3 both leave it open, so that
            // happens in half of the draws.
            Leave(device, dice.Next(4));
            Pass(dice.Next(1, 18));
        }
        Agree();
        _games[0]!.Do(CheckOwned);
    }

    [Fact]
    public void An_open_game_hears_of_the_other_by_itself_and_begins_the_new_day_when_somebody_touches_it()
    {
        Arrive(0);
        Arrive(1);
        _games[1]!.Do(static () => Purse.AddCurrency(Currency.Coins, 30, save: true));
        _games[1]!.Wait(ModificationsSyncConstants.TIMED_SYNC_INTERVAL);
        _games[0]!.Wait(OtherDevices.Interval);
        Assert.Equal(30, _games[0]!.Ask(static () => Coins));

        Pass(24);
        // A day later the open game still shows the old day: the touch begins the new one, not the
        // clock.
        Assert.Equal("2026-03-02", Day());
        _games[0]!.Do(() => ((ScriptedInput)_games[0]!.Game.Game.Devices.Input).Touch(new(9, 9), TouchPhase.Began));
        _games[0]!.Wait(0);
        Assert.Equal("2026-03-03", Day());

        string Day() => _games[0]!.Ask(static () => Quests.GetCurrentDayState()!.dayId);
    }

    /// <summary>Each trouble keeps the news from a game that wakes. It must wait, and not close the day from its own record.</summary>
    [Theory]
    [InlineData("the session has ended")]
    [InlineData("an offer stands open")]
    [InlineData("the line comes back late")]
    public void A_game_that_wakes_on_the_next_day_pays_nothing_that_the_other_device_has_paid(string trouble)
    {
        Arrive(0);
        _games[0]!.Do(static () =>
        {
            foreach (var quest in Quests.GetCurrentDayState()!.quests) Quests.DebugAddQuestProgress(quest.templateId, int.MaxValue);
        });
        var owed = _games[0]!.Ask(Owed);
        Assert.NotEqual(0, owed);
        if (trouble.Contains("offer"))
            _games[0]!.Do(() =>
            {
                OfferPlay.Chains.ShowOfferPopup(OfferPlay.Chains.GetOffer("lantern_sale")!, nameof(OfferPopup), null, null, null);
                _studio.Until(_games[0]!.Game, static () => OfferPlay.Chains.ActiveDisplaysCount > 0);
            });
        Leave(0, how: 1);
        // 14 hours from noon lead to two in the morning, so the device that is opened next closes
        // the day and pays what was owed.
        Pass(14);
        Arrive(1);
        _games[1]!.Wait(ModificationsSyncConstants.TIMED_SYNC_INTERVAL);
        Assert.Equal((owed, "2026-03-03"), _games[1]!.Ask(Standing));

        var woken = _games[0]!;
        woken.Do(() =>
        {
            // Each of the words looked for occurs in just one of the three texts, so a run has one
            // trouble. This one and the cut line must be in place before Wake, which lets the game
            // ask for news.
            if (trouble.Contains("session")) _studio.Faults.Add("/", Fault.Unauthorized);
            TestStudio.CutLine(woken.Game, trouble.Contains("line"));
            Wake(woken);
            Look(seconds: 8);
            if (trouble.Contains("offer")) OfferPlay.Top!.onCloseButton();
            TestStudio.CutLine(woken.Game, isCut: false);
            Look(seconds: 20);
        });
        woken.Wait(OtherDevices.Interval);
        // If the woken game had closed the day from its own record as well, the coins would be
        // twice what was owed.
        Assert.Equal((owed, "2026-03-03"), woken.Ask(Standing));

        static (long, string) Standing() => (Coins, Quests.GetCurrentDayState()!.dayId);

        // In every frame, as the lobby does.
        void Look(float seconds)
        {
            var end = Time.Real + seconds;
            // Standing is called for what it does: reading the day in each frame gives the game
            // the chance to close it too early. The time is what ends the wait.
            _studio.Until(woken.Game, () => Standing() != default && Time.Real >= end);
        }
    }

    /// <summary>The season ends on Sunday at midnight, and the race on Monday afternoon, while one device sleeps and the other plays.</summary>
    [Fact]
    public void A_season_begun_on_one_device_outlives_the_other_which_wakes_after_the_end_of_a_race()
    {
        // From Monday noon this leads to a Sunday noon, twelve hours before the season ends.
        _now += TimeSpan.FromDays(27);
        for (var device = 0; device < 2; device++)
        {
            Arrive(device);
            _games[device]!.Do(() => AwaitEvent(_games[device]!, Season.Manager.GetEventByName(SkyRaceEvent.EventName)!));
            Leave(device, how: 1);
        }

        Pass(24);
        Arrive(0);
        _games[0]!.Do(() =>
        {
            _studio.Until(_games[0]!.Game, static () => Season.Pass is { SequenceNumber: 2, IsReallyActivated: true });
            Season.Pass.AcceptEvent();
            Season.Pass.AddScore(3);
            Season.Pass.BuyGoldStatus();
        });
        _games[0]!.Wait(ModificationsSyncConstants.TIMED_SYNC_INTERVAL);
        Leave(0, how: 1);

        Pass(6);
        // It is now Monday evening and the race is over. The device wakes without a line and gets
        // it back a moment later, so it can meet the ended race before it hears of the new season.
        Arrive(1, hasLine: false);
        _games[1]!.Do(() =>
        {
            TestStudio.CutLine(_games[1]!.Game, isCut: false);
            var end = Time.Real + 8;
            _studio.Until(_games[1]!.Game, () => Time.Real >= end);
        });
        Assert.Equal((2, 3, true), _games[1]!.Ask(static () =>
            (Season.Pass.SequenceNumber, Season.Pass.LevelsProgress, Season.Pass.IsGoldStatus)));
    }

    void Arrive(int device, bool hasLine = true)
    {
        if (_games[device] is { } open)
        {
            open.Do(() =>
            {
                // The line is set before the game wakes, because waking may already send requests.
                TestStudio.CutLine(open.Game, !hasLine);
                Wake(open);
            });
        }
        else
        {
            open = _games[device] = new OpenGame(_studio, _devices[device], "ann", _now, hasLine);
        }
        if (hasLine)
            open.Do(() => _studio.Until(open.Game, static () =>
                BaseServerApiManager.Find<IAuthorizationServerApi>()!.CurrentSessionState == SessionState.Opened));
        open.Wait(0, after: 2);
        open.Do(AwaitPass);

        void AwaitPass()
        {
            // Done only while the player stands at level 1; five completed levels bring the level
            // to 6, so later arrivals pass over it.
            if (Resolver.Need<SimpleLevelManager>().GetUserLevel() == 1)
                foreach (var won in Resolver.Need<SimpleLevelManager>().Levels.Take(5)) won.Complete();
            if (hasLine) AwaitEvent(open, Season.Pass);
        }
    }

    /// <summary>
    /// Waits until the event is active or ready, has the manager activate it, and waits again until
    /// it really runs. An event that already runs returns at once, so this can be called on each
    /// arrival.
    /// </summary>
    void AwaitEvent(OpenGame open, BaseSinglePlayerEvent awaited)
    {
        if (awaited.IsReallyActivated) return;
        _studio.Until(open.Game, () => awaited.IsActive || awaited.IsReadyToActivate);
        Season.Manager.Run(Season.Manager.TryActivateEvents());
        _studio.Until(open.Game, () => awaited.IsReallyActivated);
    }

    void Wake(OpenGame open)
    {
        var game = open.Game.Game;
        if (game.IsPaused)
        {
            // The pause ends first, and then all the time slept comes in one Advance, so the game
            // meets the gap as a single jump.
            game.SetPaused(false);
            game.Advance(Behind(open));
        }
        // The change of focus also reaches a game that was only left open, and so tells it that
        // the player is back.
        game.SetFocus(false);
        game.SetFocus(true);
    }

    void Leave(int device, int how)
    {
        var game = _games[device]!;
        game.Wait(0);
        if (how == 0)
        {
            game.Dispose();
            _games[device] = null;
        }
        else if (how == 1)
        {
            game.Do(() => game.Game.Game.SetPaused(true));
            game.Game.Game.MainThread.AwaitWorkers(TimeSpan.FromSeconds(10));       // they have its last words
        }
    }

    void Pass(int hours)
    {
        _now += TimeSpan.FromHours(hours);
        foreach (var game in _games) game?.Do(() =>
        {
            if (!game.Game.Game.IsPaused) game.Wait(Behind(game));
        });
    }

    /// <summary>
    /// A visit moves the game's own clock but not _now, so the time played is taken off: 3 hours
    /// after a visit of 40 seconds leave 10,760 seconds.
    /// </summary>
    double Behind(OpenGame game) => (_now - game.Game.Game.Devices.WallClock.GetUtcNow()).TotalSeconds;

    /// <summary>What the device shows is what the player has done, wherever that was.</summary>
    void Check()
    {
        var day = Quests.GetCurrentDayState()!.dayId;
        // A new day means that midnight has paid: 500 coins with 200 owed become 700, with nothing
        // owed. On the first check both are 0.
        if (day != _day) (_day, _coins, _owed) = (day, _coins + _owed, 0);
        Assert.Equal(_coins, Coins);
        // The calendar shows the day to claim next and wraps around: no gifts give day 1, and so
        // do as many gifts as it has days.
        Assert.Equal(_gifts % LoginCalendarState.Days + 1, Quests.GetLoginCalendarState()!.cycleDay);

        _ = League.GetCurrentReward();
        // The right side is read before anything is assigned, so _isFirst still sees the points of
        // the week that ended before they go back to 0.
        if (League.ActiveCycleId != _week) (_week, _isFirst, _leaguePoints) = (League.ActiveCycleId, _leaguePoints > 0, 0);
        Assert.Equal(_leaguePoints, League.PlayerRp - (int)League.SeedRp);

        Infinite.RefreshPeriod();
        Assert.Equal(_bests.GetValueOrDefault(Infinite.Progress.DayKey), Infinite.Progress.DayBest);
        // Earlier days that nobody has claimed must still be listed with their best, or their
        // reward would be lost.
        foreach (var (played, best) in _bests)
            if (played != Infinite.Progress.DayKey && !_paid.Contains(played))
                Assert.Contains(Infinite.Progress.DayResults, result => (result.dayKey, result.best) == (played, best));
        Assert.Equal($"{_passPoints}", Season.Pass.AccumulatedProgress);
    }

    void CheckOwned()
    {
        // An expiry of default means that nothing was bought. The minute either way allows for the
        // time between the purchase and the test's own reckoning.
        Assert.InRange((Vip.MonthlyExpiresUtc - _month).TotalMinutes, -1, 1);
        Assert.Equal(_hasTicket, Season.Pass.IsGoldStatus);
    }

    /// <summary>What midnight will pay.</summary>
    static long Owed() => Quests.GetCurrentDayState()!.quests.Where(static quest => quest.state == DailyQuestState.ReadyToClaim)
        .Sum(static quest => Products.Named(Quests.Config.RewardsByGrade[Quests.Config.Template(quest.templateId)!.RewardGrade])!
            .Amounts().GetValueOrDefault(Currency.Coins));

    void Play(Random dice, bool hasLine)
    {
        var (before, today, pass) = (Coins, $" {Quests.Now:d}", Season.Pass);
        switch (dice.Next(12))
        {
            case 0: Once("pickup" + today, Quests.ClaimDailyPickup(doubledByAd: false)); break;
            case 1: _gifts += Once("calendar" + today, Quests.ClaimLoginCalendar()); break;
            case 2: Once("gift" + today, Vip.Claim(PrivilegeOffer.DailyGift, null)); break;
            case 3:
                League.DebugAddRp(Points);
                _leaguePoints += Points;
                break;
            case 4 or 5:
                if (In(DailyQuestState.Active) is { } active) Quests.DebugAddQuestProgress(active.templateId, int.MaxValue);
                break;
            case 6:
                if (In(DailyQuestState.ReadyToClaim)?.templateId is { } ready) Once(ready + today, Quests.ClaimQuestReward(ready));
                break;
            case 7:
                if (League.GetUnclaimedReward() is not { } prize) break;
                // Rank 1 is due just when the past week had points. Without a steady line those
                // points may not be known here, so the rank is not checked.
                if (_paysOnce) Assert.Equal(_isFirst, prize.finalRank == 1);
                Once(prize.cycleId, League.TryClaimReward(prize.cycleId, out _));
                break;
            case 8:
                var rings = dice.Next(1, 50);
                Infinite.Progress.RecordRun(InfiniteClock.UtcNow, rings, 0, 0);
                // The larger one stays: 30 rings and then 12 leave 30.
                _bests[Infinite.Progress.DayKey] = Math.Max(rings, _bests.GetValueOrDefault(Infinite.Progress.DayKey));
                break;
            case 9:
                if (Infinite.Rewards.UnclaimedReward is { } result) Once(result.dayKey, Infinite.Rewards.Claim(result) != null);
                break;
            case 10:
                if (!pass.IsReallyActivated) break;
                pass.IncrementAttempt();
                pass.InGameWin();
                _passPoints += 3;
                if (pass.CompleteStage()) Once($"stage {pass.Stage}", pass.ReceiveReward(pass.Stage, isGold: false, isSilent: true));
                break;
            case 11 when hasLine:       // there is no store without one
                Purse.AddCurrency(PrivilegeProducts.MonthlyToken, 1, save: true);
                Vip.ProcessPendingMonthly();
                // A purchase lengthens a term that still runs and otherwise starts from now, so
                // two in a row give two terms.
                _month = (_month > DateTimeProvider.UtcNow ? _month : DateTimeProvider.UtcNow).AddDays(PrivilegeProducts.MonthlyDays);
                if (_hasTicket) break;
                pass.BuyGoldStatus();
                _hasTicket = true;
                break;
        }
        // The ledger takes what the deed really paid, so this sum alone would not show a second
        // payment; Once does, by its key.
        _coins += Coins - before;

        int Once(string what, bool isPaid)
        {
            if (!isPaid) return 0;
            // Add stands first in the condition, so a payment is noted even in runs where a repeat
            // is allowed.
            Assert.True(_paid.Add(what) || !_paysOnce, $"{what} was paid twice");
            return 1;
        }

        static DailyQuestInstance? In(DailyQuestState state) =>
            Array.Find(Quests.GetCurrentDayState()!.quests, quest => quest.state == state);
    }

    void Agree()
    {
        // One round is not enough: device 0 would miss what device 1 sends after it. The second
        // round brings that over.
        for (var round = 0; round < 2; round++)
        {
            for (var device = 0; device < 2; device++)
            {
                Arrive(device);
                _games[device]!.Wait(ModificationsSyncConstants.TIMED_SYNC_INTERVAL);
            }
        }
        Assert.Equal(State(0), State(1));

        // A record that does not exist reads as 0, so two devices that both lack it agree.
        string State(int device) => _games[device]!.Ask(static () => string.Join('\n',
            s_records.Select(static key => $"{key} {Sorted(JsonNode.Parse(PersistentPrefsManager.Instance!.Get(key, "0")!))}")) + Coins);
    }

    /// <summary>Two lists with the same entries are alike.</summary>
    static string Sorted(JsonNode? node) => node switch
    {
        JsonObject record => $"{{{string.Join(", ", record.Select(static field => $"{field.Key} {Sorted(field.Value)}"))}}}",
        JsonArray list => $"[{string.Join(", ", list.Where(IsKept).Select(Sorted).Order(StringComparer.Ordinal))}]",
        _ => $"{node}",
    };

    /// <summary>How a day without a reward has ended is told on one device, and then forgotten there.</summary>
    static bool IsKept(JsonNode? entry) => entry is not JsonObject record || (int?)record["rewardIndex"] is not < 0;

    public void Dispose()
    {
        using (_studio) Array.ForEach(_games, static game => game?.Dispose());
    }
}
