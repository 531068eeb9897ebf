/*
 * Plays daily runs in the infinite and timed modes through DailyPlay, which starts a run, passes
 * rings, ends it and hands out the mode, wallet and reports to check. Each test makes its own
 * DailyPlay and disposes of it at the end. Rings and coin tallies go in through the run, and what
 * comes out is read from the mode's progress, the HUD or the reported events. The kill test
 * differs: it records the stored files frame by frame, then starts a new game from each recorded
 * state.
 */
using System.Text.Json;
using Spindrift.Modes;

namespace Spindrift.Tests;

public class DailyRunTests
{
    [Fact]
    public void Gates_pay_keys_once_and_within_what_the_day_has_left()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        // Seeds the day with 57 keys and 580 coins, so that 3 keys are left of 60 and 20 coins of
        // 600. The 12 rings then pay 2 keys, and the next 19 pay the one that is left.
        Resolver.Need<InfiniteManager>().Progress.RecordRun(InfiniteClock.UtcNow, rings: 1, escapeKeys: 57, countedCoins: 580);
        play.Start();
        var (keys, coins) = (play.Variables.GetCurrency(Currency.Keys), play.Variables.GetCurrency(Currency.Coins));
        play.Pass(12);
        Assert.Equal(keys + 2, play.Variables.GetCurrency(Currency.Keys));
        play.Pass(19);
        Assert.Equal((keys + 3, false), (play.Variables.GetCurrency(Currency.Keys), play.Run.TryGrantEscapeKey()));

        // The tally of 1000 comes to just 20 paid coins, because 580 + 20 reaches the day's 600.
        // The wallet is compared after Leave, when the run has been settled.
        play.Run.AddCoinTally(1000);
        play.Leave();
        Assert.Equal((coins + 20, 60), (play.Variables.GetCurrency(Currency.Coins), play.Mode.Progress.DayKeys));
        var end = play.Reports.Single(static report => report.Name == "run_end").Values;
        Assert.Equal(
            [31, "exit", true, true, 600], [end["rings"], end["reason"], end["new_day_best"], end["capped_day"], end["day_coins_paid"]]);
    }

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void The_coins_of_a_run_count_for_the_quests(string mode)
    {
        using var play = new DailyPlay(mode);
        TestQuests.Deal("C1");
        play.Start();
        play.Run.AddCoinTally(200);
        play.Level.ExitLevelFromMenu();
        // The lower bound of 1 matters: with nothing paid, the quest check below would compare
        // zero with zero and pass.
        Assert.InRange(play.Run.CoinsPaid, 1, 1499);
        Assert.Equal(play.Run.CoinsPaid, TestQuests.Day.quests[0].currentValue);
    }

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void A_run_stands_still_while_the_player_looks_away(string mode)
    {
        using var play = new DailyPlay(mode);
        play.Start();
        play.Game.Game.SetFocus(false);
        // This frame runs before the time is read, so that the comparison starts with the loss of
        // focus already in effect.
        play.Game.Step();
        var played = play.Run.ActiveSeconds;
        play.Game.Play(1);
        Assert.Equal(played, play.Run.ActiveSeconds);
        play.Game.Game.SetFocus(true);
        play.Game.Play(0.1f);
        Assert.True(play.Run.ActiveSeconds > played);
    }

    [Fact]
    public void The_hud_tells_of_each_best_once_and_a_revive_of_what_is_missing()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        play.Mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Day, 2);
        play.Mode.Progress.DebugSetBest(InfiniteLeaderboardPeriod.Week, 4);
        play.Start();
        // A best of 2 has to be beaten, not equalled, so from a score of 0 it takes 3 rings.
        Assert.Contains("<b>3</b> more for a new best", play.Run.GetReviveDescription());
        // The scale stays at zero for the whole loop, so the toasts must run out on a clock that
        // the scale doesn't stop.
        Time.Scale = 0;
        var hud = Find.First<InfiniteHud>()!;
        // One entry for each score from 1 to 6. Equalling the day's 2 or the week's 4 says
        // nothing; the toasts come at 3 and 5, and once each, as the null after them shows.
        foreach (var toast in (string?[])[null, null, "inf_new_day_best", null, "inf_week_best_toast", null])
        {
            play.Pass(1);
            play.Game.Step();
            Assert.Equal(($"{play.Run.Score}", toast), (hud.Headline.Text, hud.Toast));
            if (toast != null) play.Game.Play(DailyRunHud.ToastSeconds + 0.1f);
        }
    }

    [Fact]
    public void The_timer_shows_what_is_won_or_lost_when_it_has_landed()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        play.Start();
        // With the scale at zero the run's time doesn't tick, so bonuses and the penalty alone
        // change it and the sums below are exact.
        Time.Scale = 0;
        var (run, hud) = ((TimeAttackRunSession)play.Run, Find.First<TimeAttackHud>()!);
        var before = run.RemainingMs;
        run.OnRingEscaped(1);
        play.Pass(2);
        play.Level.DestroyPlayer("spike");
        // The run has already booked a net loss of 6000 ms while the HUD still shows the old time.
        // It catches up during the two seconds played next.
        Assert.Equal((before + 1500 + 2500 - 10_000, before), (run.RemainingMs, hud.DisplayedRemainingMs));
        play.Game.Play(2);
        Assert.Equal(TimeAttackFormat.Precise(run.RemainingMs), hud.Headline.Text);
        Assert.True(play.Level.IsActive, "the ball comes back by itself");
    }

    [Fact]
    public void When_the_time_is_up_an_ad_brings_more_once()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        play.Start();
        var run = (TimeAttackRunSession)play.Run;
        play.HasAds = false;
        var button = TimeUp(play).Object.AllBelow<PushButton>(false).First(static one => one.IsDisplay);
        Assert.Equal((false, "No ad yet"), (button.IsUsable, button.Text));
        // The popup stays open and the same button is clicked, so it has to notice by itself that
        // an ad has become available.
        play.HasAds = true;
        button.Click();
        // An ad that wasn't watched to its end brings no time but leaves the offer open, so the
        // second click can ask for another. The back key, pressed while that ad is pending, must
        // not end the run.
        play.EndAd(isWatched: false);
        button.Click();
        BackKey.Press();
        Assert.False(run.IsFinished);
        play.EndAd(isWatched: true);
        Assert.Equal((30_000, true), (run.RemainingMs, play.Level.IsActive));

        // Time has to be running again before the 30 seconds are used up. The run then ends
        // without a second offer, and the result is 60,000 + 30,000 ms.
        play.Until(static () => Time.Scale > 0);
        run.Timer.Tick(100);
        play.Until(() => run.IsFinished);
        Assert.Equal((90_000, 30_000), (play.Mode.Progress.DayBest, run.ExtensionGainMs));
    }

    [Fact]
    public void Whatever_closes_the_offer_of_more_time_ends_the_run()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        play.Start();
        // Hiding the window directly stands for a way of closing it in which neither more time nor
        // the end was chosen.
        TimeUp(play).HideWindow();
        play.Until(() => play.Run.IsFinished);
        Assert.Equal(60_000, play.Mode.Progress.DayBest);
    }

    [Fact]
    public void A_result_that_nobody_can_have_played_pays_but_is_not_ranked()
    {
        using var play = new DailyPlay(DailyPlay.Timed);
        play.Start();
        // Ten rings in next to no time exceed the permitted rings per second. The run is kept out
        // of the ranking, yet its coins are still paid.
        play.Pass(10);
        play.Run.AddCoinTally(100);
        play.Leave();
        Assert.Equal((0, true), (play.Mode.Progress.DayRuns, play.Mode.Progress.DayCoins > 0));
        Assert.Equal("rings_per_second", play.Reports.Single(static report => report.Name == "result_rejected").Values["reason"]);
    }

    [Theory]
    [MemberData(nameof(DailyPlay.Both), MemberType = typeof(DailyPlay))]
    public void Killed_in_a_run_or_at_its_end_nothing_is_lost_and_nothing_comes_twice(string mode)
    {
        var kills = new Kills();
        long coins, paid;
        int begun, noted, result;
        using (var play = new DailyPlay(mode, kills.Storage))
        {
            // Uses up the free attempt, so that the run started below has to take one of the two
            // tickets.
            play.Mode.Progress.ConsumeAttempt();
            play.Variables.For("test").AddCurrency(play.Mode.Attempts.Ticket, 2, save: true);
            coins = play.Variables.GetCurrency(Currency.Coins);
            play.Press();
            Saving.Now();
            kills.Step(play.Game);
            // The files of this frame still hold both tickets and no run. Every later frame must
            // show one ticket and one run.
            begun = kills.Frame;
            play.Until(() => play.Run.IsStarted);
            kills.Step(play.Game, 2);
            play.Level.m_player.Activate(false);
            play.Pass(3);
            play.Run.AddCoinTally(200);
            // Leaves 2.1 seconds until the next autosave, and the 2.2 seconds played below cross
            // that point. From the frame noted afterwards, a kill may cost at most a tenth of the
            // result.
            play.Run.OnActiveTick(DailyRunSession.AutosavePeriod - 2.1f);
            kills.Play(play.Game, 2.2f);
            noted = kills.Frame;
            play.Level.ExitLevelFromMenu();
            kills.Step(play.Game, 3);
            (paid, result) = (play.Run.CoinsPaid, play.Run.Result);
        }
        kills.LookAtEach((files, frame) =>
        {
            if (frame < begun) return;
            using var again = new DailyPlay(mode, files);
            var (progress, got) = (again.Mode.Progress, again.Variables.GetCurrency(Currency.Coins) - coins);
            Assert.Equal(frame == begun ? (2, 0) : (1, 1), (again.Mode.Attempts.Tickets, progress.DayRuns));
            // Coins in the wallet and coins booked for the day must agree in each state, and the
            // next check allows the full payment or none, never a part.
            Assert.Equal(progress.DayCoins, got);
            Assert.Equal(progress.DayBest > 0 ? paid : 0, got);
            if (frame >= noted) Assert.InRange(progress.DayBest, result * 0.9, result);
            // The new start must have settled and removed the snapshot of the killed run; if it
            // stayed, a later start could settle it again.
            Assert.False(Preferences.Has(InfiniteRunSnapshot.PrefsKey) || Preferences.Has(TimeAttackRunSnapshot.PrefsKey));
            Assert.Equal(InfinitePlayResult.Started, again.Press());
        });
    }

    [Fact]
    public void A_playtest_log_has_a_line_for_all_that_happens_in_a_run()
    {
        using var play = new DailyPlay(DailyPlay.Infinite);
        var log = new StringWriter();
        InfinitePlaytestLog.Open(log);
        // Covers quotes, a line break and a control character that need escaping, a number rounded
        // to three decimals, and NaN, which JSON can't express and which becomes null.
        InfinitePlaytestLog.Event("note")!.Add("text", "\"a\"\n\u0001").Add("x", 1.23456).Add("y", float.NaN).Write();
        play.Start();
        play.Pass(2);
        ControlButtonController.Instance!.DamageButton.BoostUpgrade();
        play.Leave();

        var lines = log.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // The leading space keeps the text's first quote apart from the raw string's delimiter,
        // and Trim takes it off again. The backslashes are literal characters here.
        Assert.EndsWith(""" "text":"\"a\"\n\u0001","x":1.235,"y":null}""".Trim(), lines[0]);
        Assert.Equal(
            ["note", "session", "ring", "ring", "upgrade", "exit", "coins", "run_end", "log_closed"],
            lines.Select(static line => JsonDocument.Parse(line).RootElement.GetProperty("e").GetString()));
        Assert.Null(InfinitePlaytestLog.Event("late"));
    }

    static TimeAttackExtendPopup TimeUp(DailyPlay play)
    {
        ((TimeAttackRunSession)play.Run).Timer.Tick(100);
        // The 100 seconds ticked above exceed the 60 a run starts with, and this second gives the
        // popup time to open.
        play.Game.Play(1);
        return Assert.IsType<TimeAttackExtendPopup>(OpenPopups.Current.TopWindow);
    }
}
