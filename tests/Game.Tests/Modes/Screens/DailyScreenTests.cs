/*
 * Walks through the screens of the daily modes as a player would: it presses buttons by name,
 * waits for the next window or popup and compares the texts on its labels. Open brings up a mode's
 * main window, Finish plays a started run through to its result, WinYesterday sets a best and
 * moves the clock past the end of the day, and Revisit returns to the lobby. The clock is shared
 * static state, so the order in which a test sets the time and the best decides which day the best
 * belongs to.
 */
using System.Numerics;
using Spindrift.Dormant;
using Spindrift.Modes;
using Spindrift.Outside;
using Spindrift.Shop;
using static Spindrift.Tests.Shown;

namespace Spindrift.Tests;

public class DailyScreenTests
{
    const string Duel = TestDaily.Duel;

    public static TheoryData<string> Modes => TestDaily.All;

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void A_run_leads_from_the_window_to_its_result_into_another_and_without_a_ticket_back_to_the_window(string name)
    {
        using var play = new DailyPlay(name);
        // One ticket besides the free run allows exactly two runs: the first is free, the second
        // takes the ticket, and the third attempt finds none.
        play.Variables.For("test").AddCurrency(play.Mode.Attempts.Ticket, 1, save: true);
        var window = Open(play, name);
        Assert.Contains("Free run", Texts(window));
        Assert.Contains(Texts(window), static text => text.StartsWith("Next free run in", StringComparison.Ordinal));
        Press(window, "Play");
        var result = Finish(play, rings: 2);
        Assert.DoesNotContain("New", Texts(result));
        Assert.Equal(Palette.Lamp, Price().Color);

        var first = play.Run;
        Press(result, "PlayAgain");
        // The finished run still counts as started, so Finish would act on it if the test didn't
        // wait for a different run object first.
        play.Until(() => play.Run != first);
        result = Finish(play, rings: 5);
        Assert.Equal((0, Palette.NoMoney), (play.Mode.Attempts.Tickets, Price().Color));
        Assert.Contains("New", Texts(result));
        // The second result also shows the best it has beaten, which is the first run's result.
        Assert.Contains(LookOf(name).Best(first.Result), Texts(result));
        Press(result, "PlayAgain");

        window = play.Await<DailyWindow>();
        Assert.Contains(LookOf(name).Best(play.Run.Result), Texts(window));
        Assert.Contains("Tickets 0", Texts(window));
        // One opening at the start and one on the way back from the result; the runs in between
        // must not report any.
        Assert.Equal(2, play.Reports.Count(static report => report.Name == "window_open"));
        Press(window, "Play");
        play.Await<TicketShopPopup>();
        // The ticket shop opens on top of the window, which has to stay visible for the player to
        // come back to.
        Assert.True(window is { isVisible: true, IsHiding: false });

        Label Price() => result.Object.FindBelow("Again")!.AllBelow<Label>(inactive: false).Single(static label => label.Text == "1");
    }

    [Fact]
    public void A_result_tells_when_the_day_has_no_more_coins()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        // The 600 coins use up what the day can pay, so the tally of 100 below brings nothing and
        // the result has to say so.
        Resolver.Need<InfiniteManager>().Progress.RecordRun(InfiniteClock.UtcNow, rings: 1, escapeKeys: 0, countedCoins: 600);
        play.Start();
        play.Run.AddCoinTally(100);
        Assert.Contains(Texts(Finish(play, rings: 2)), static text => text.Contains("No more coins today", StringComparison.Ordinal));
    }

    [Fact]
    public void An_open_result_follows_the_table_whose_rows_arrive_after_it()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        play.Press();
        var result = Finish(play, rings: 30);
        var early = Place();
        Assert.Contains(early, Texts(result));
        TestDaily.Pass(0.4);
        play.Mode.Leaderboards.Refresh(force: false);
        // Makes sure that the place has really changed; otherwise the last check would be
        // satisfied by the old text.
        Assert.NotEqual(early, Place());
        Assert.Contains(Place(), Texts(result));

        // Reads the rank anew at each call, so the same expression gives the place before and
        // after the refresh.
        string Place() => $"#{play.Mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day).PlayerRank}";
    }

    [Fact]
    public void A_duel_leads_from_its_window_back_to_it_with_a_place()
    {
        using var player = new Duelist();
        Press(Find.First<DuelLobbyView>()!, nameof(PushButton));
        player.Until(static () => DuelWindow.Current != null);
        Press(DuelWindow.Current!, "Play");
        player.UntilDuel();
        Duelist.Break(int.MaxValue);
        player.UntilResult().Claim();
        player.Until(static () => Uninvited.GiveWayTo<DuelWindow>(static () => DuelWindow.Current != null));
        // The place is taken from the table and not written down, so the test holds whatever rank
        // the duel brought.
        var place = Resolver.Need<DuelTable>().Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day).PlayerRank;
        // Assert.Subset takes the larger set first: the tab may show other texts as well, but
        // these three have to be among them.
        Assert.Subset(Texts(DuelWindow.Current!.PlayTab), new HashSet<string> { "1020", $"#{place}", "Tickets 1" });
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void The_next_day_brings_a_summary_whose_claim_pays_once_and_shows_what_it_paid(string name)
    {
        using var play = WinYesterday(name);
        var (summary, keys) = (play.Await<DailySummaryPopup>(), play.Variables.GetCurrency(Currency.Keys));
        Assert.Contains("#1", Texts(summary));
        var claim = Button(summary, "Claim");
        claim.Click();
        // The second click hits a button that has already paid. The key count below would be too
        // high if it paid again.
        claim.Click();
        var (reward, closings) = (play.Await<InfiniteRewardPopup>(), 0);
        InfiniteRewardPopup.Closed += () => closings++;
        var shown = reward.Items.Single(static item => item.Code == Currency.Keys).Amount;
        Assert.Equal(keys + shown, play.Variables.GetCurrency(Currency.Keys));
        // The wallet already holds the keys while the counter on the screen is held back. It is
        // released when the reward closes, as the check further down shows.
        Assert.True(CountersWait());
        play.Until(() => Texts(reward).Contains("Continue"));
        Press(reward, "Continue");
        play.Game.Play(2);
        // Closed must be raised exactly once, since it is the signal that lets waiting code go on.
        Assert.Equal((1, false), (closings, TestDaily.Mode(name).Rewards.HasUnclaimedReward));
        Assert.False(CountersWait());
        Assert.IsNotAssignableFrom<DailySummaryPopup>(OpenPopups.Current.TopWindow);

        // A frozen amount that isn't null means that the counter shows a held value instead of the
        // wallet's.
        static bool CountersWait() => Resolver.Need<IRewardTargets>().FrozenAmount(Currency.Keys) != null;
    }

    [Theory]
    [MemberData(nameof(Modes))]
    public void A_reward_that_was_left_waits_in_the_window(string name)
    {
        using var play = WinYesterday(name);
        // Closing the summary doesn't give up the reward, it leaves it for the window. There it is
        // claimed at the press, so the button is gone while the reward is still on the screen.
        Press(play.Await<DailySummaryPopup>(), "Close");
        var window = Open(play, name);
        Press(window, "Claim");
        play.Await<InfiniteRewardPopup>();
        Assert.DoesNotContain("Claim", Texts(window));
        Assert.False(TestDaily.Mode(name).Rewards.HasUnclaimedReward);
    }

    [Fact]
    public void Another_run_waits_until_the_reward_of_a_day_that_ended_meanwhile_has_been_seen()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        // A best of 500 gives the day that is about to end something to reward.
        play.Mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 500);
        play.Start();
        var (result, first) = (Finish(play, rings: 1), play.Run);
        // The day ends while the result is open, so PlayAgain has to lead through the summary and
        // the reward before a new run.
        DateTimeProvider.UtcNow += TimeSpan.FromDays(1);
        Press(result, "PlayAgain");
        Press(play.Await<InfiniteSummaryPopup>(), "Claim");
        var reward = play.Await<InfiniteRewardPopup>();
        // Two seconds with the reward open show that the new run really waits for it and isn't
        // just slow to start.
        play.Game.Play(2);
        Assert.Same(first, play.Run);
        reward.HideWindow();
        play.Until(() => play.Run != first && play.Run.IsStarted);
    }

    [Fact]
    public void Of_two_modes_that_open_together_the_second_is_told_at_the_next_visit_and_each_once()
    {
        using var play = new DailyPlay(DailyPlay.Infinite, isNews: true);
        Press(play.Await<InfiniteUnlockedPopup>(), "Play");
        Press(play.Await<InfiniteWindow>(), "Close");
        // The second mode's news must not follow within the same visit, even after the first one's
        // popup and window are closed.
        play.Game.Play(2);
        Assert.False(OpenPopups.Current.IsAnyOpen);

        Revisit(play);
        Press(play.Await<TimeAttackUnlockedPopup>(), "Close");
        // The third visit finds both modes told, so no unlock popup of either kind may be on top.
        Revisit(play);
        play.Game.Play(2);
        Assert.IsNotAssignableFrom<DailyUnlockedPopup>(OpenPopups.Current.TopWindow);
    }

    [Fact]
    public void A_summary_or_a_reward_that_cannot_be_made_holds_nobody_up_and_loses_nothing()
    {
        // The summary's link is broken before the day ends, so its creation fails when it falls
        // due. The summary must still be ticked off, with the reward left to claim in the window.
        using var play = WinYesterday(DailyPlay.Infinite, static play => play.Break(InfiniteSummaryPopup.Link));
        play.Until(() => play.Mode.Rewards.DaySummaryToShow is null);
        var (window, isClosed) = (Open(play, DailyPlay.Infinite), false);
        play.Break(InfiniteRewardPopup.Link);
        // Closed has to be raised even though the popup can't be made, or whoever waits for it
        // would wait forever.
        InfiniteRewardPopup.Closed += () => isClosed = true;
        Press(window, "Claim");
        play.Until(() => isClosed);
    }

    [Fact]
    public void A_level_that_did_not_come_about_is_told_in_the_window_once()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        Press(Open(play, DailyPlay.Timed), "Play");
        // Takes the pending launch away before the level can use it. The mode then has nothing to
        // start and returns to its window with an error.
        TimeAttackManager.ConsumePendingLaunch();
        play.Until(static () => TimeAttackWindow.Current is { PlayTab.Error: not "" });
        TimeAttackWindow.Current!.Close();
        // The old window has to be gone before Open, so that the empty error is read from a newly
        // opened one.
        play.Until(static () => TimeAttackWindow.Current is null);
        Assert.Equal("", Open(play, DailyPlay.Timed).PlayTab.Error);
    }

    [Fact]
    public void The_table_opens_on_the_player_and_keeps_their_row_in_sight_wherever_it_is_scrolled()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        // The clock is set before the best, so that the best belongs to the day whose table is
        // opened.
        DateTimeProvider.UtcNow = InfiniteClock.NextDayResetUtc(InfiniteClock.UtcNow).AddHours(-1);
        play.Mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 150_000);
        var rows = Open(play, DailyPlay.Timed).TableTab.Rows;
        play.Game.Step();
        Assert.Contains(InSight(), static entry => entry.IsPlayer);
        // The pinned copy of the player's row is needed when the row itself is scrolled out of
        // sight, which is the case at the top of the table below.
        Assert.False(rows.IsPlayerPinned);

        rows.Scroll.Offset = Vector2.Zero;
        Assert.Equal([1, 2, 3, 4], InSight().Take(4).Select(static entry => entry.Rank));
        Assert.True(rows.IsPlayerPinned);
        rows.Scroll.Offset = rows.Scroll.Furthest;
        var count = play.Mode.Leaderboards.GetTable(InfiniteLeaderboardPeriod.Day).Entries.Count;
        Assert.Equal([count - 2, count - 1, count], InSight().TakeLast(3).Select(static entry => entry.Rank));

        // Sorts by height with the largest Y first, which is from top to bottom on the screen, so
        // the order of the objects in the tree doesn't matter.
        IEnumerable<InfiniteLeaderboardEntry> InSight() => rows.Scroll.Content.AllBelow<InfiniteEntryView>(inactive: false)
            .Where(row => rows.Scroll.Shows(row.Object)).OrderByDescending(static row => row.Object.Box!.Place.Y)
            .Select(static row => row.Entry!);
    }

    [Fact]
    public void An_open_window_follows_the_tabs_and_the_end_of_the_day()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        // Four seconds before the end of a week's first day: the day runs out during the test
        // while the week goes on.
        DateTimeProvider.UtcNow = InfiniteClock.NextWeekResetUtc(InfiniteClock.UtcNow).AddDays(1).AddSeconds(-4);
        play.Mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 500);
        var window = Open(play, DailyPlay.Infinite);
        Press(window.PlayTab, "Chest");
        Assert.Contains($"\"{Icons.Gem}\"", Find.First<InfiniteRewardBlob>()!.Text);
        Press(window, "Week");
        play.Game.Play(0.3f);
        Assert.Contains("Best of the week", Texts(window));
        Assert.DoesNotContain(window.TableTab.Object.AllBelow<Button>(inactive: false), static button => button.Object.Name == "Chest");

        Press(window, "Day");
        Assert.Contains("500", Texts(window.PlayTab));
        // The Claim text marks the turn of the day. Then the old best has to be gone from the tab,
        // and the date is that of the new day key.
        play.Until(() => Texts(window).Contains("Claim"));
        Assert.DoesNotContain("500", Texts(window.PlayTab));
        Assert.Contains(InfiniteFormat.Date(InfiniteClock.DayKey()), Texts(window));
    }

    [Fact]
    public void Signing_in_from_the_banner_also_after_a_refusal_brings_other_players_in_the_place_of_the_bots()
    {
        // The services client is connected while the app is being prepared, so the lobby starts
        // with it in place.
        using var lobby = new LobbyShop(prepare: static app => app.Connect<IGameServicesClient>(new HouseGames()));
        DailyLook.Infinite.ShowMain();
        var window = lobby.Await<InfiniteWindow>();
        Assert.Contains("Against bots", Texts(window));
        Press(window, "Login");
        // Declining must leave the login button working, since the same button is pressed again
        // for the second attempt.
        lobby.Await<PlatformLoginPopup>().OnDecline();
        lobby.Shop.Play(1);
        Press(window, "Login");
        lobby.Await<PlatformLoginPopup>().OnYes();
        lobby.Shop.Play(1);
        Find.All<PushButton>().Single(static button => button.Object.Name == "SignIn").Click();
        lobby.Shop.Until(() => !Texts(window).Contains("Against bots"));
        Assert.DoesNotContain("Sign in", Texts(window));
        // Fetched is set on the first row, which shows that it came from the service and isn't a
        // bot.
        Assert.NotNull(window.TableTab.Object.AllBelow<InfiniteEntryView>(inactive: false)[0].Entry!.Fetched);
    }

    static DailyLook LookOf(string name) =>
        name switch { Duel => DailyLook.Duel, DailyPlay.Timed => DailyLook.TimeAttack, _ => DailyLook.Infinite };

    /// <summary>
    /// Collects the labels that are active, as a set: a text that occurs twice counts once and the
    /// order is lost.
    /// </summary>
    static HashSet<string> Texts(Component view) => [.. view.Object.AllBelow<Label>(inactive: false).Select(static label => label.Text)];

    static DailyWindow Open(DailyPlay play, string name)
    {
        LookOf(name).ShowMain();
        return play.Await<DailyWindow>();
    }

    /// <summary>More rings are also a longer time.</summary>
    static DailyResultPopup Finish(DailyPlay play, int rings)
    {
        play.Until(() => play.Run.IsStarted);
        // In the timed mode the timer is then set to 8000 ms for each ring, 16,000 for 2 and
        // 40,000 for 5. This ranks runs by their rings there too and keeps them within the
        // permitted rings per second. The cast gives null in the infinite mode, which skips the
        // step.
        play.Pass(rings);
        (play.Run as TimeAttackRunSession)?.Timer.Restore(elapsed: 8000 * rings, bonus: 0, penalty: 0, extend: 0, extendsUsed: 0);
        play.Level.ExitLevelFromMenu();
        return play.Await<DailyResultPopup>();
    }

    /// <summary>The day ends while the player is in the lobby.</summary>
    static DailyPlay WinYesterday(string name, Action<DailyPlay>? before = null)
    {
        var play = new DailyPlay(name);
        Uninvited.Welcome();
        Resolver.Need<IPrefs>().SetInt(ModeUnlock.UnlockedKeyPrefix + Duel, 1);
        // Runs while it is still the old day, before anything is won, so that a test can break a
        // popup in time.
        before?.Invoke(play);
        // The duel keeps its own progress and needs a recorded duel; the other modes take a best
        // directly.
        if (TestDaily.Mode(name) is DuelTable duels) duels.Progress.RecordDuel(InfiniteClock.UtcNow, 5000);
        else play.Mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 900_000);
        // Moved last and one second past the reset, so what was recorded above belongs to
        // yesterday.
        DateTimeProvider.UtcNow = InfiniteClock.NextDayResetUtc(InfiniteClock.UtcNow).AddSeconds(1);
        return play;
    }

    static void Revisit(DailyPlay play)
    {
        // The running level is stopped first, so that leaving for the lobby isn't treated as the
        // end of a run with a result.
        Home.Play(play.Game).StopLevelSilently();
        ModeExit.LeaveToLobby();
        play.AwaitLobby();
    }
}
