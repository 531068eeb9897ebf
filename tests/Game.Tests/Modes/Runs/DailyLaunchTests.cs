/*
 * Plays the two daily modes from the Play button back to the lobby, and checks what a run costs,
 * when it is charged and what happens if it fails to start. DailyPlay brings up the game: Press
 * asks for a run, Start also waits until it has begun, and Leave ends it and returns to the lobby.
 * An entry is charged when play begins and not at the press, so many tests compare the tickets or
 * free entries on either side of that moment. Tests that take the mode's name run once for each
 * mode.
 */
using Spindrift.Meta;
using Spindrift.Modes;
using Spindrift.Shop;

namespace Spindrift.Tests;

public class DailyLaunchTests
{
    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void The_first_run_of_a_day_is_free_and_the_next_takes_a_ticket_when_play_begins(string mode)
    {
        using var play = new DailyPlay(mode);
        var attempts = play.Mode.Attempts;
        play.Start();
        Assert.Equal(InfinitePlayResult.Busy, play.Press());
        play.Leave();
        // The wish to return to the mode's window is handed out once, and the second call finds it
        // used up.
        Assert.Equal((true, false), (play.Mode.ConsumeReturnToWindow(), play.Mode.ConsumeReturnToWindow()));
        Assert.Equal(InfiniteAttemptState.NoTickets, attempts.State);
        Assert.False(play.Mode.StartRun(ignoreAttemptLimit: false));

        play.Variables.For("test").AddCurrency(attempts.Ticket, 2, save: true);
        Assert.Equal(InfinitePlayResult.Started, play.Press());
        // Still two although the launch was accepted: the ticket goes only when the run starts,
        // and the next check finds one left.
        Assert.Equal(2, attempts.Tickets);
        play.Until(() => play.Run.IsStarted);
        Assert.Equal((1, 2), (attempts.Tickets, play.Run.AttemptNumber));
        Assert.Equal(["free", "ticket"], play.Reports.Where(static r => r.Name == "attempt_spent").Select(static r => r.Values["method"]));
    }

    [Fact]
    public void A_day_that_begins_while_the_level_loads_pays_for_the_run()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        play.Mode.Progress.ConsumeAttempt();
        play.Variables.For("test").AddCurrency(InfiniteAttempts.TicketKey, 1, save: true);
        // Two seconds before the reset the state still says that a ticket will pay. The day then
        // turns while the level loads, so the new day's free entry pays, the ticket stays and the
        // run is number 1.
        DateTimeProvider.UtcNow = InfiniteClock.NextDayResetUtc(InfiniteClock.UtcNow).AddSeconds(-2);
        Assert.Equal(InfiniteAttemptState.Ticket, play.Mode.Attempts.State);
        play.Start();
        Assert.Equal((1, 1), (play.Mode.Attempts.Tickets, play.Run.AttemptNumber));
    }

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void Without_tickets_the_shop_opens_and_its_ad_brings_one_a_day(string mode)
    {
        using var play = new DailyPlay(mode);
        var (attempts, answers) = (play.Mode.Attempts, new List<bool>());
        play.Mode.Progress.ConsumeAttempt();
        Assert.Equal(InfinitePlayResult.NoTickets, play.Press());
        play.Until(static () => OpenPopups.Current.TopWindow is TicketShopPopup);
        var ad = TicketMode.Of(attempts.Kind).Ad!;

        play.HasAds = false;
        // Asking twice while no ad is ready leaves one waiting callback and not two.
        Assert.Equal((false, false, 1), (ad.CanWatch, ad.CanWatch, play.WaitingForAd));
        // Setting this runs the waiting callbacks, as if an ad had just become ready.
        play.HasAds = true;
        attempts.WatchAdForTicket(null, answers.Add);
        Assert.Equal(InfinitePlayResult.Busy, play.Press());
        // An ad that was broken off gives false and doesn't use up the day's offer, so the next
        // one can still pay. The third request is refused because the second was watched.
        play.EndAd(isWatched: false);
        attempts.WatchAdForTicket(null, answers.Add);
        play.EndAd(isWatched: true);
        attempts.WatchAdForTicket(null, answers.Add);
        Assert.Equal([false, true, false], answers);
        Assert.Equal((1, false), (attempts.Tickets, ad.IsOffered));

        // Just past the reset the ad is offered again, and the state is Free although a ticket is
        // in hand, since the free entry goes first.
        DateTimeProvider.UtcNow += ad.TimeToReset + TimeSpan.FromSeconds(2);
        Assert.Equal((true, InfiniteAttemptState.Free), (ad.IsOffered, attempts.State));
    }

    [Fact]
    public void A_refused_launch_costs_nothing_and_leaves_the_other_mode_its_level()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        var other = Resolver.Need<TimeAttackManager>();
        Assert.True(other.StartRun(ignoreAttemptLimit: false));
        Assert.Equal(InfinitePlayResult.LaunchFailed, play.Press());
        // The refused mode has no run, reports the failure and keeps its free entry.
        Assert.Equal((null, true, 1), (play.Mode.CurrentRun, play.Mode.ConsumeLaunchFailed(), play.Mode.Attempts.FreeLeft));
        // The run that was launched first must still begin, so the refusal has not taken its level
        // away.
        play.Until(() => other.CurrentRun!.IsStarted);
    }

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void A_level_that_does_not_come_about_leads_back_and_the_mode_can_be_started_again(string mode)
    {
        using var play = new DailyPlay(mode);
        play.Press();
        // Takes the pending launch away before the level can pick it up. Both modes are emptied
        // because the test runs for either.
        _ = (InfiniteManager.ConsumePendingLaunch(), TimeAttackManager.ConsumePendingLaunch());
        play.Until(() => play.Mode.LaunchFailedPending);
        play.AwaitLobby();
        Assert.Equal((false, 1), (play.Mode.IsRunInProgress, play.Mode.Attempts.FreeLeft));
        play.Start();
    }

    [Theory]
    [InlineData("back key")]
    [InlineData("broken result")]
    [InlineData("scene ends")]
    public void However_a_run_ends_it_counts_and_leads_to_the_lobby(string how)
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        play.Start();
        play.Pass(3);
        if (how == "broken result") play.Break(InfiniteResultPopup.Link);
        // Leaves the level's scene without ending the run first, whereas the other two cases go
        // through the level's own exit. The else belongs to this condition alone, so a broken
        // result still exits from the menu.
        if (how == "scene ends") ModeExit.LeaveToLobby();
        else play.Level.ExitLevelFromMenu();
        if (how == "back key") ((IBackReceiver)play.Await<InfiniteResultPopup>()).Back();
        play.AwaitLobby();
        // Three rings were broken, so a best of 3 shows that the run was counted however it ended.
        Assert.Equal((false, 3), (play.Mode.IsRunInProgress, play.Mode.Progress.DayBest));
        Assert.Equal(0, play.Variables.GetCampaignRunsCount());
    }

    [Fact]
    public void A_run_that_is_left_before_play_begins_costs_nothing()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        play.Press();
        // The level is up and can be entered, but the run has not been waited for. Leaving now
        // must spend neither the free entry nor a run of the day.
        play.Until(static () => LevelManager.Instance is { IsTimeAttack: true } && Resolver.Need<IInGameEntry>().CanEnterInGame);
        play.Leave();
        Assert.Equal((1, 0), (play.Mode.Attempts.FreeLeft, play.Mode.Progress.DayRuns));
    }

    [Fact]
    public void The_intro_shows_the_timer_and_holds_the_run_until_it_is_over()
    {
        using var play = new DailyPlay(DailyPlay.Timed, showsTutorials: true);
        play.Start();
        play.Game.Play(1);
        var texts = Find.First<TutorialIntro>()!.Object.AllBelow<Label>(inactive: false);
        // The full minute is still shown after the game has played on, so the clock stands while
        // the intro is open.
        Assert.Contains(texts, static label => label is { IsOn: true, Text: "1:00.0" });
        ModeIntroTutorial.Of(ModeIntroTutorial.Mode.TimeAttack)!.Hide();
        play.Until(() => play.Run.Result > 0);
    }

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void Only_in_a_run_do_upgrades_go_further_and_cost_more(string mode)
    {
        using var play = new DailyPlay(mode);
        // Reads the tables anew at each call, so that the values before, during and after the run
        // can be compared.
        var tables = Resolver.Need<IGlobalConfigsSettings>();
        (int Levels, float Cost) Read() => (tables.GetUpgradesCount(RunUpgrades.Damage), tables.GetUpgradeCosts(RunUpgrades.Damage, 10)[0]);
        var plain = Read();
        play.Start();
        Assert.Equal(plain.Levels + 50, Read().Levels);
        // The cost is compared as a ratio to the plain one, within 0.01.
        Assert.Equal(1.41, Read().Cost / plain.Cost, 0.01);
        play.Leave();
        Assert.Equal(plain, Read());
    }

    [Fact]
    public void The_rings_of_a_day_are_everybodys_and_a_look_at_them_fixes_nothing()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        // Fixed dates must give these exact seeds. A change in how they are made would give
        // players on different builds different rings on the same day.
        Assert.Equal(1918048423, InfiniteManager.DailySeed(new DateTime(2026, 12, 19, 6, 59, 59, DateTimeKind.Utc), 1));
        Assert.Equal(1001092863, TimeAttackManager.DailySeed(new DateTime(2026, 3, 1, 1, 0, 0, DateTimeKind.Utc), 2));

        var mode = Resolver.Need<InfiniteManager>();
        var shown = Layout(mode.PreviewRings());
        // A preview must not store the day's power, while creating the rings does.
        Assert.Null(mode.Progress.PowerOfToday);
        Assert.Equal(shown, Layout(mode.CreateDailyRings()));
        var firstHp = mode.CreateDailyRings().First().hp;
        // The upgrade comes after the power was fixed, so the first ring's health must not move
        // until the next day, when it does rise.
        play.Variables.SetUpgradeParameter(RunUpgrades.WorkshopDamage.upgradekey, 20);
        Assert.Equal(firstHp, mode.CreateDailyRings().First().hp);

        DateTimeProvider.UtcNow += TimeSpan.FromDays(1);
        Assert.NotEqual(shown, Layout(mode.CreateDailyRings()));
        Assert.True(mode.CreateDailyRings().First().hp > firstHp);

        // Compares the gap and rotation of the first twelve rings and leaves health out, because
        // that depends on the player's power.
        static (float, float)[] Layout(IEnumerable<RingModel> rings) => [.. rings.Take(12).Select(static r => (r.gapSize, r.rotation.Z))];
    }
}
