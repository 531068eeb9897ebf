/*
 * Plays the dungeon map mode through its entries, chests and day changes, and reopens it from
 * stored files to see what a killed game keeps. Map, State, Win and Clear come from Delver as
 * statics and act on whichever game runs, so one Delver is disposed before the next is made. The
 * kill tests let Prepared store a starting state, play on over that storage with a Kills keeping
 * watch, and open a new Delver on each set of files that LookAtEach hands out. The tests with a
 * second device join its save into the stored record through Arrive and then ask the running mode
 * what it made of it.
 */
using Spindrift.Modes;
using static Spindrift.Tests.Delver;

namespace Spindrift.Tests;

/// <summary>Entries, chests and days, and what is left of them when the game is killed.</summary>
public sealed class DungeonMapRecordTests
{
    static IGlobalVariables Variables => Resolver.Need<IGlobalVariables>();

    [Fact]
    public void The_free_entry_goes_before_a_ticket_and_only_the_first_win_of_a_day_pays_the_epic_chest()
    {
        using var player = new Delver();
        // One ticket beside the day's free entry makes two entries in all, which is why the third
        // StartAttempt below has to be refused.
        Variables.AddCurrency(DungeonMapTickets.TicketKey, 1, save: true);
        Win();
        Assert.Equal(("free", "Epic", 8, 5), Paid());
        Win();
        Assert.Equal(("ticket", "Common", 8, 5), Paid());
        Assert.False(Map.StartAttempt());

        // Reads the latest run and grant, so it has to be called after each Win and before the
        // next one replaces them.
        static (string, string, int, int) Paid() =>
            (Map.LastRun!.State.ticketType, Map.LastGrant!.Chest, Map.LastGrant.BonusCopies, Map.LastGrant.RedCopies);
    }

    [Fact]
    public void A_day_gives_its_entry_and_its_ad_once_however_the_clock_is_turned_and_keeps_its_chest_from_a_late_win()
    {
        using var player = new Delver { SkipsAds = true };
        Assert.False(Watch());
        player.SkipsAds = false;
        // The tuple is evaluated from left to right: the first ad is granted, the second refused,
        // and the balance read last shows a single ticket.
        Assert.Equal((true, false, 1), (Watch(), Watch(), DungeonMapTickets.Balance));
        Assert.True(Map.StartAttempt());
        // The days add up: the clock goes back to yesterday, returns to the day already used, and
        // then reaches a new one. Only that last step may bring back the free entry and the ad.
        foreach (var (days, isNew) in ((int, bool)[])[(-1, false), (1, false), (1, true)])
        {
            DateTimeProvider.UtcNow = DateTimeProvider.UtcNow.AddDays(days);
            Assert.Equal((isNew, isNew), (Map.Tickets.FreeLeft > 0, Map.Tickets.IsAdOffered));
        }
        // The run was begun before the clock moved. Its win is counted, yet the next chest is
        // still Epic, so the new day has not lost its first win to it.
        Win();
        Assert.Equal((1, "Epic"), (Map.Progress.Data.wins, Map.Rewards.NextChest));

        static bool? Watch()
        {
            // Stays null unless the callback comes before WatchAd returns, and null fails
            // Assert.False just as true would.
            bool? answer = null;
            Map.Tickets.WatchAd(null, isGranted => answer = isGranted);
            return answer;
        }
    }

    [Fact]
    public void Killed_at_the_gate_or_in_the_shop_a_ticket_is_its_run_and_mana_is_its_perk()
    {
        var kills = new Kills(Prepared(static () => Variables.AddCurrency(DungeonMapTickets.TicketKey, 1, save: true)));
        int price;
        using (var player = new Delver(kills.Storage))
        {
            // Uses up the free entry, so that StartAttempt has to take the ticket.
            Map.Tickets.Consume();
            Assert.True(Map.StartAttempt());
            kills.Step(player.Game, 3);
            Clear("start", mana: 100);
            kills.Step(player.Game, 3);
            // Read before the purchase, because the reopened games are checked against this price
            // further down.
            price = State.shop.offers[0].price;
            Assert.True(Map.Buy(0));
            kills.Step(player.Game, 3);
        }
        HashSet<int> seen = [];
        kills.LookAtEach((files, _) =>
        {
            using var player = new Delver(files);
            // The ticket is either in the wallet or turned into a run, never both and never lost.
            Assert.Equal(Map.HasRun ? 0 : 1, DungeonMapTickets.Balance);
            // A run that is still at its start has no shop to look at yet.
            if (Map.CurrentRun is not { AtStart: false }) return;
            seen.Add(State.perks.Count);
            // Without the perk the mana is still 100, with it 100 less the price. A state with
            // only one half of the purchase stored would fail here.
            Assert.Equal((true, 100 - price * State.perks.Count), (State.shop.open, State.mana));
            Assert.Equal((price, State.perks.Count == 1), (State.shop.offers[0].price, State.shop.offers[0].bought));
        });
        // Both counts must turn up, otherwise the kills missed one side of the purchase and the
        // checks above proved too little.
        Assert.Equal([0, 1], seen.Order());
    }

    [Fact]
    public void Killed_as_the_boss_falls_the_chest_is_paid_whole_or_not_at_all_and_the_mode_can_be_started_again()
    {
        (int Copies, long Gems) before = default, after;
        var kills = new Kills(Prepared(() =>
        {
            // The free entry pays for the run below, so this ticket is left for the new attempt
            // that is made after a kill.
            Variables.AddCurrency(DungeonMapTickets.TicketKey, 1, save: true);
            Assert.True(Map.StartAttempt());
            foreach (var id in RedWay[..^1]) Clear(id);
            // Taken once the stages before the boss are cleared, so that the difference from the
            // later reading is the chest alone.
            before = (Copies, DungeonMapTickets.Gems);
        }));
        using (var player = new Delver(kills.Storage))
        {
            Begin("boss");
            kills.Step(player.Game, 3);
            ((IDungeonStageSession)Map.CurrentRun!).OnStageCleared(default);
            kills.Step(player.Game, 3);
            // Read after the steps that follow the boss's fall, when the chest has been paid in
            // full.
            after = (Copies, DungeonMapTickets.Gems);
        }
        HashSet<string> seen = [];
        kills.LookAtEach((files, _) =>
        {
            using var player = new Delver(files);
            // The stored win decides which pair is due: with it the whole chest, without it
            // nothing. Copies without gems, or the reverse, match neither pair.
            Assert.Equal(Map.Progress.Data.wins == 1 ? after : before, (Copies, DungeonMapTickets.Gems));
            // Sorts each reopened game into one of three outcomes: the run goes on, it was lost
            // for the reason given, or it was won. All three have to occur by the end.
            seen.Add(Map.HasRun ? "on the map" : Map.LastRun?.LossReason ?? "won");
            if (Map.LastRun != null) player.Until(static () => Showing == DungeonMapWindow.Screen.Defeat);
            Assert.True(Map.HasRun || Map.StartAttempt());
        });
        Assert.Equal(["app_closed", "on the map", "won"], seen.Order());
    }

    [Theory]
    [InlineData("boss", DungeonMapWindow.Screen.Victory)]
    [InlineData("start", DungeonMapWindow.Screen.Shop)]
    public void A_run_that_was_stored_just_after_a_stage_gets_what_comes_next(string cleared, DungeonMapWindow.Screen next)
    {
        using var player = new Delver(Prepared(() =>
        {
            Assert.True(Map.StartAttempt());
            (State.current, State.selected, State.completed) = (cleared, "", [cleared]);
            // Saves the run with its stage completed but without the shop or chest that follows,
            // as a kill between the two would leave it.
            Map.Progress.Save();
        }));
        DungeonMapWindow.Show();
        player.Until(() => Showing == next);
        Assert.Equal(cleared == "boss", Map.LastGrant != null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_another_device_has_done_counts_here_and_a_run_that_was_begun_here_goes_on(bool isPlaying)
    {
        using var player = new Delver();
        if (isPlaying) Assert.True(Map.StartAttempt());
        // The other device has used today's free entry and has today's first win. It has an active
        // run only when none was begun here.
        var theirs = new DungeonMapSave
        {
            dayKey = TimeAttackClock.LocalDayKey(TimeAttackClock.UtcNow), freeUsed = 1, winsToday = 1, tutorialDone = true, runs = 1,
            run = new() { active = !isPlaying, runId = "theirs", completed = ["start"], shopsOpened = 1 },
        };
        Arrive(theirs);
        Assert.Equal((!isPlaying, 0, "Common"), (State.runId == "theirs", Map.Tickets.FreeLeft, Map.Rewards.NextChest));
        // The run begun here still stands before its first stage, while the one taken over has
        // that completed and goes on to the next row.
        Assert.True(Map.Select(isPlaying ? "start" : "1B"));
        // A second progress object reads the stored record afresh, which shows that the choice was
        // saved and not just held in memory.
        Assert.Equal(State.selected, new DungeonMapProgress(PersistentPrefsManager.Instance).Run.selected);
    }

    [Fact]
    public void A_stage_that_another_device_plays_is_not_lost_here_and_a_run_that_it_has_ended_pays_nothing_more()
    {
        using var player = new Delver();
        var theirs = new DungeonMapSave
        {
            runs = 1, run = new() { active = true, runId = "theirs", selected = "start", battleNode = "start" },
        };
        Arrive(theirs);
        // A battle under way in the arriving record is not taken for one that was cut off here:
        // the run stays and keeps its battle node.
        Assert.Equal((true, "start"), (Map.HasRun, Stored().run.battleNode));

        Begin("start");
        // Held from before the other device ends the run, so that Finish reaches the very object
        // that was being played.
        var run = Map.CurrentRun!;
        (theirs.run, theirs.wins) = (new() { runId = "theirs" }, 1);
        Arrive(theirs);
        run.Finish(won: true, "");
        Assert.Equal((false, null, 1), (Map.HasRun, Map.LastGrant, Stored().wins));
    }

    /// <summary>
    /// Goes to the stored text and not to the mode's own copy, and gives an empty save when nothing
    /// is stored.
    /// </summary>
    static DungeonMapSave Stored() =>
        StoredRecord.Read<DungeonMapSave>(PersistentPrefsManager.Instance!.Get(DungeonMapProgress.PrefsKey)) ?? new();

    /// <summary>
    /// Joins the other save with the stored one and writes the result under the mode's key. Nothing
    /// else tells the mode, so it has to notice the new record itself.
    /// </summary>
    static void Arrive(DungeonMapSave theirs) => PersistentPrefsManager.Instance!.Set(
        DungeonMapProgress.PrefsKey, RecordJson.Write(DungeonMapSave.Join(Stored(), theirs, DateTimeProvider.UtcNow)));

    [Fact]
    public void A_run_is_reported_from_its_start_to_its_chest_with_the_mana_that_each_step_has_moved()
    {
        using var player = new Delver();
        Assert.True(Map.StartAttempt());
        Clear("start", mana: 100);
        // Noted while the run is still there, since both are compared with reports that are read
        // after it has ended.
        var (id, offer) = (State.runId, State.shop.offers[0]);
        Assert.True(Map.Buy(0));
        foreach (var stage in RedWay[1..]) Clear(stage, mana: 10);
        player.Until(() => player.Reports.Exists(static report => report.Name == "reward"));

        // Distinct keeps the first of each name, so this checks the order in which the kinds of
        // report first appear, not how often they come.
        Assert.Equal(["run_start", "stage_start", "stage_end", "shop_open", "shop_buy", "shop_close", "run_end", "reward"],
            player.Reports.Select(static report => report.Name).Distinct());
        Assert.All(player.Reports, report => Assert.Equal(id, report.Values["run_id"]));
        Assert.Equal($"{offer.cardName} 100 {100 - offer.price}", player.Told("shop_buy", "card", "mana_before", "mana_after"));
        Assert.Equal("start win 100", player.Told("stage_end", "stage", "result", "mana"));
        // The start gives 100 mana and the six later stages 10 each, which makes 160. A shop
        // follows each of the seven stages but the boss, which makes 6.
        Assert.Equal($"True start>1B>2C>3B>4C>5B>boss 6 160 {offer.cardName}:1 5",
            player.Told("run_end", "won", "route", "shops", "mana_earned", "perks", "red"));
        Assert.Equal("Epic 8 5", player.Told("reward", "chest", "bonus_copies", "red_copies"));
    }

    [Fact]
    public void A_damaged_record_gives_a_fresh_one()
    {
        using var player = new Delver();
        player.Game.Expect("FormatException");
        PersistentPrefsManager.Instance!.Set(DungeonMapProgress.PrefsKey, "{");
        Assert.False(new DungeonMapProgress(PersistentPrefsManager.Instance).HasRun);
    }

    /// <summary>
    /// The player is disposed on the way out, so the caller gets the files of a game that has
    /// already been closed.
    /// </summary>
    static MemoryStorage Prepared(Action prepare)
    {
        var files = new MemoryStorage();
        using var player = new Delver(files);
        prepare();
        return files;
    }
}
