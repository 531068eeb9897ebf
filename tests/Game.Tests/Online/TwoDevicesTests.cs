/*
 * Checks that two devices of one player and the server end with the same state, whatever faults,
 * kills or late answers come between. The tests alternate Visit, which goes on until the log is
 * empty, with a bare Launch, which does not wait for the server. Assertions handed to Visit run
 * right after the load, before its SendAll. A kill is played by copying a device's files while its
 * game runs and going on with the copy, so that the final save is missing from it.
 */
using System.Text.Json.Nodes;
using Spindrift.Leaderboards;
using Spindrift.LiveOps;
using Spindrift.Modes;
using Spindrift.Outside;

namespace Spindrift.Tests;

public sealed class TwoDevicesTests : SyncTest
{
    /// <summary>
    /// AnswerLost stands twice, so it is drawn two times in eight.
    /// </summary>
    static readonly Fault[] s_faults =
    [
        Fault.AnswerLost, Fault.AnswerLost, Fault.Cut, Fault.ErrorObject, Fault.NoJson, Fault.Unauthorized, Fault.Teapot, Fault.ServerError,
    ];

    /// <summary>All that travels, but for the time of a resource's last change, which each device notes by itself.</summary>
    static string State => string.Join('\n', Purse.Resources
        .SelectMany(static resource => resource.userData!.Fields.Where(static one => one.Name != "modified_at")
            .Select(one => $"{resource.Name} {one.Name} {((GEUDFieldNumeric)one).Value}"))
        .Concat(Enumerable.Range(0, 3).Select(static i => $"note{i} {Prefs.Get($"note{i}")}")));

    static DungeonMapProgress Map => Resolver.Need<DungeonMapManager>().Progress;

    static LeaderboardManager League => Resolver.Need<LeaderboardManager>();

    static DailyQuestsManager Quests => Resolver.Need<DailyQuestsManager>();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void They_agree_after_any_play_with_faults_and_kills_and_nothing_is_lost_or_doubled(int seed)
    {
        // All choices come from this one source, so a seed repeats its launches and deeds; a draw
        // added or removed changes those that follow.
        var dice = new Random(seed);
        MemoryStorage[] devices = [Phone, Tablet];
        // Large enough that the balance cannot reach zero, where a device would stop following the
        // sum: 16 launches with at most 13 deeds, each costing up to 199, take 41,392.
        long coins = 1_000_000;
        Visit(Phone, () => Earn(coins));
        Visit(Tablet);
        for (var launch = 0; launch < 16; launch++)
        {
            var which = dice.Next(2);
            if (dice.Next(3) == 0) Studio.Faults.Add(dice.Next(4) == 0 ? "/mobile" : Route, s_faults[dice.Next(s_faults.Length)]);
            Launch(devices[which]);
            for (var deeds = dice.Next(14); deeds > 0; deeds--) Do(dice.Next(13));
            Game.Step(dice.Next(4));
            if (dice.Next(3) > 0)
            {
                // Killed: its last save goes elsewhere, and its last words nowhere.
                devices[which] = devices[which].Copy();
                TestStudio.CutLine(Game, isCut: true);
            }
            Quit();
            Studio.Faults.Heal();
        }

        foreach (var device in devices) Visit(device);
        foreach (var device in devices) Visit(device);      // what the one has corrected reaches the other
        // Coins are compared with the test's own count, but gems only with keys, since a kill may
        // take the last of both.
        Assert.Equal((coins, coins, Data(Currency.Gems).Value), (Coins, CoinsOnServer(), Data(Currency.Keys).Value));
        var agreed = State;
        // The empty storage has to rebuild the same state from the server alone.
        foreach (var device in new[] { devices[0], new MemoryStorage() })
        {
            Visit(device);
            Assert.Equal(agreed, State);
        }

        void Do(int deed)
        {
            var amount = dice.Next(1, 500);
            switch (deed)
            {
                case 0 or 1:
                    coins += amount - 200;
                    Earn(amount - 200);
                    // Only what is on disk may count in coins, because the kill that may follow
                    // takes the rest.
                    Assert.True(Saving.Now());
                    break;
                case 2:     // a kill may take these, but not one without the other
                    Resolver.Need<IGlobalVariables>().For("test");
                    Purse.IncreaseResourceValue(Currency.Gems, amount, sync: false);
                    Purse.IncreaseResourceValue(Currency.Keys, amount, sync: false);
                    break;
                // Quotes, a line break, an ampersand and an accented letter try the escaping on
                // the way there and back.
                case 3: Prefs.Set($"note{amount % 3}", $"\"{amount}\"\n&é"); break;
                case 4: Change("exp", "increment_seconds", value: amount); break;
                case 5: Change("exp", "increment_seconds", delta: amount); break;
                case 6: Change("exp", "infinite_until", value: amount); break;
                case 7: Studio.Faults.Add(Route, amount % 5 == 0 ? Fault.Stall : s_faults[amount % s_faults.Length]); break;
                case 8: Player.DoModificationsSyncFromServer(fullReload: amount % 3 == 0); break;
                case 9:     // a batch leaves, and play goes on while it is under way
                    // 31 seconds in one frame set off the sending and 0 to 5 frames follow, so
                    // that a kill or the next deed can fall between request and answer.
                    Game.Step(seconds: 31);
                    Game.Step(amount % 6);
                    break;
                default: Skip(31); break;
            }
        }
    }

    [Fact]
    public void Killed_at_any_moment_of_fetching_and_sending_a_device_and_the_server_have_the_same()
    {
        Visit(Phone);
        Visit(Tablet, static () => Earn(1000));
        var kills = new Kills(Phone, afterEveryOperation: true);
        var player = Session.UserId;
        List<JsonNode> server = [];
        Launch(kills.Storage);
        Earn(20);
        Step();
        Game.Step(seconds: 31);
        // Step returns true so that it can stand in the condition and record files and server
        // before each check.
        Studio.Until(Game, () => Step() && CoinsOnServer() == 1020);
        Earn(3);
        Studio.Until(Game, () => Step() && Controller.Unsent.All(static record => record.field_delta != "20"));

        List<(MemoryStorage Files, int Frame)> moments = [];
        kills.LookAtEach((files, frame) => moments.Add((files, frame)));
        List<long> found = [];
        // Each copy of the files is started again with the server as it can have been then. Files
        // from frame 4 that are followed by files from frame 7 go with server entry 6; two copies
        // from frame 4 go with entry 4.
        foreach (var (i, (files, frame)) in moments.Index())
        {
            // The most that the server can have had while the files were these.
            var until = i + 1 < moments.Count ? Math.Max(frame, moments[i + 1].Frame - 1) : server.Count - 1;
            Quit();
            // The clone is needed because a JSON node can have only one parent, and one entry may
            // serve several moments.
            Studio.With(player, known => known.Record["progress"] = server[Math.Min(until, server.Count - 1)].DeepClone());
            Visit(files, static () => Earn(10_000));
            Assert.Equal(Coins, CoinsOnServer());
            found.Add(Coins - 10_000);
        }
        // 1000 is a kill before the 20 was saved, 1020 one before the 3, and 1023 has both. The
        // order shows that a later kill does not keep less than an earlier one.
        Assert.Equal([1000, 1020, 1023], found.Distinct());
        Assert.Equal(found.Order(), found);

        bool Step()
        {
            // The server is copied before the frame runs, one entry for each Step, so that the
            // list can be read by frame number.
            Studio.With(player, known => server.Add(known.Progress.DeepClone()));
            kills.Step(Game);
            return true;
        }
    }

    [Fact]
    public void Coins_that_both_have_spent_end_at_nothing_on_both()
    {
        Visit(Phone, static () => Earn(100));
        Visit(Tablet);
        Launch(Phone);
        Earn(-80);
        Visit(Tablet, static () => Earn(-70));
        Visit(Phone, static () => Assert.Equal(0, Coins));
        Visit(Tablet, static () => Earn(5));
        // The changes made here come to 100 - 80 - 70 + 5 = -45. A server total of 5 means that a
        // correction of 50 has joined them, so the debt does not eat later coins.
        Assert.Equal((5, 5), (Coins, CoinsOnServer()));
    }

    [Fact]
    public void A_value_that_one_sets_replaces_what_the_other_has_added_before_on_both()
    {
        Visit(Phone, static () => Earn(1));
        Visit(Tablet);
        Launch(Tablet);
        Change("exp", "increment_seconds", delta: 136);
        Launch(Phone);
        Change("exp", "increment_seconds", value: 700);
        // The 136 was added before 700 was set, so 836 must show on neither device, whichever
        // change reaches the server first.
        Visit(Tablet);
        Visit(Phone, static () => Assert.Equal(700, Data("exp").RestorePeriod));
        Visit(Tablet, static () => Assert.Equal(700, Data("exp").RestorePeriod));
    }

    [Fact]
    public void A_life_that_one_has_spent_is_gone_on_the_other_which_has_them_unlimited()
    {
        Visit(Phone);
        Visit(Tablet);
        Visit(Phone);
        Launch(Tablet);
        Purse.IncreaseResourceValue("life", -2);
        Visit(Phone, static () => Change("life", "infinite_until", delta: 3600));
        Visit(Tablet);
        // The two lives are taken off although time without limit runs on the phone: 5 - 2 leaves
        // 3.
        Visit(Phone, static () => Assert.Equal(3, Data("life").Value));
    }

    [Fact]
    public void A_text_that_was_written_after_the_clock_went_back_is_the_newer_one_everywhere()
    {
        Visit(Phone, () =>
        {
            Skip(3600);
            Prefs.Set("note", "old");
        });
        Quit();
        // This goes past the inherited Launch, so the game does not get the clock that has run on
        // for 3600 seconds, and "new" is written at an earlier wall time than "old". The Quit
        // before it is needed because nothing else here would end the running game.
        using (Studio.Launch(Phone, Account)) Prefs.Set("note", "new");
        Visit(Phone);
        Visit(Tablet, static () => Assert.Equal("new", Prefs.Get("note")));
    }

    [Fact]
    public void The_first_launch_of_a_day_does_not_write_yesterday_over_what_the_other_has_played_today()
    {
        Visit(Phone);
        Visit(Tablet);
        // 25 hours take the phone into the next day, while the tablet's files stay at the day
        // before.
        Visit(Phone, () => Skip(25 * 3600));
        Visit(Phone, static () =>
        {
            Map.Data.runs = 5;
            Map.Save();
            Assert.True(Quests.ClaimDailyPickup(doubledByAd: false));
        });
        Skip(60);
        foreach (var device in new[] { Tablet, Phone, new MemoryStorage() })
            Visit(device, static () => Assert.Equal((5, false), (Map.Data.runs, Quests.IsDailyPickupAvailable)));
    }

    [Fact]
    public void A_new_device_whose_first_answer_comes_late_takes_nothing_back()
    {
        Visit(Phone, static () =>
        {
            League.DebugAddRp(400);
            Assert.True(Quests.ClaimLoginCalendar());
        });
        Studio.Faults.Add(Route, Fault.Silence);
        Launch(Tablet);
        // While the answer is missing, the tablet shows a beginner's 500 points and first day. The
        // end must be 500 + 400 = 900 and day 2, so this starting state must not win over what the
        // phone has done.
        Assert.Equal((500, 1), (League.PlayerRp, Quests.GetLoginCalendarState()!.cycleDay));
        Skip(31);
        Studio.Faults.Heal();
        SendAll();
        foreach (var device in new[] { Phone, Tablet })
            Visit(device, static () => Assert.Equal((900, 2), (League.PlayerRp, Quests.GetLoginCalendarState()!.cycleDay)));
    }

    [Fact]
    public void A_feature_that_has_read_its_state_goes_on_with_the_other_devices()
    {
        Visit(Phone);
        // Copied before the tablet's visit, so these files know nothing of the chest. As the fetch
        // at launch fails too, the feature first reads 0.
        var later = Phone.Copy();
        Visit(Tablet, static () => new PersistentJsonData(Prefs, "chest").Set("opened", 4));
        Studio.Faults.Add(Route, Fault.ServerError);
        Launch(later);
        var chest = new PersistentJsonData(Prefs, "chest");
        var opened = chest.Get<int>("opened")!;
        Assert.Equal(0, opened.Value);

        Player.DoModificationsSyncFromServer(fullReload: false);
        Studio.Until(Game, static () => !Player.IsServerSyncInProgress);
        // Writing one key must keep what the other device wrote, and the value object fetched
        // earlier must show 4 without being fetched again.
        chest.Set("keys", 1);
        Assert.Equal((4, """{"opened":4,"keys":1}"""), (opened.Value, Prefs.Get("chest")!.Replace(" ", "")));
    }

    [Theory]
    [InlineData(3, 1, 507, false)]
    [InlineData(1, 3, 47, false)]
    [InlineData(3, 1, 507, true)]
    [InlineData(1, 3, 47, true)]
    public void Signing_in_keeps_the_further_progress_on_both_with_their_levels_and_what_was_unsent(
        int phoneLevels, int tabletLevels, long coins, bool isKilledBeforeTheReload)
    {
        Visit(Phone, () => Progress(phoneLevels, 500));
        Visit(Tablet, () => Progress(tabletLevels, 40), account: null);
        TestStudio.CutLine(Game, isCut: true);
        // Earned with the line cut, so these 7 are unsent at sign-in. They are added to the
        // progress that wins: 500 + 7 or 40 + 7.
        Earn(7);

        var tablet = Tablet;
        if (isKilledBeforeTheReload)
        {
            Studio.Faults.Add(Route, Fault.ServerError, Faults.Always);
            Launch(Tablet);
            Assert.Equal((47, SessionState.WaitingForSync), (Coins, Session.CurrentSessionState));
            // These files hold a sign-in whose first sync is still due, and the next launch has to
            // finish it.
            tablet = Tablet.Copy();
            Quit();
            Studio.Faults.Heal();
        }
        Visit(tablet);
        Assert.Equal((coins, tabletLevels + 1), (Coins, Levels.GetUserLevel()));
        Visit(Phone);
        // The coins become the same, but each device keeps its own level, which is the completed
        // levels plus one: with 3 and 1 the phone shows 4 and the tablet 2.
        Assert.Equal((coins, coins, phoneLevels + 1), (Coins, CoinsOnServer(), Levels.GetUserLevel()));

        static void Progress(int levels, long coins)
        {
            foreach (var level in Levels.Levels.Take(levels)) level.Complete();
            Earn(coins);
        }
    }
}
