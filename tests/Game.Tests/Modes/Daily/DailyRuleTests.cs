using Spindrift.App;
using Spindrift.Modes;
using static Spindrift.Modes.InfiniteClock;
using static Spindrift.Tests.TestDaily;

namespace Spindrift.Tests;

/// <summary>Calendar, settings, formats and unlocking.</summary>
public sealed class DailyRuleTests
{
    [Theory]
    [InlineData("2026-12-18T06:59:59Z", "2026-12-17", "2026-12-13", "00:00:01")]
    [InlineData("2026-12-18T07:00:00Z", "2026-12-18", "2026-12-13", "24:00:00")]
    [InlineData("2026-12-20T06:30:00Z", "2026-12-19", "2026-12-13", "00:30:00")]
    [InlineData("2026-12-20T07:00:00Z", "2026-12-20", "2026-12-20", "24:00:00")]
    public void Days_turn_at_seven_and_weeks_on_Sunday(string time, string day, string week, string left)
    {
        var utc = DateTimeOffset.Parse(time).UtcDateTime;
        Assert.Equal((day, week, left), (DayKey(utc), WeekKey(utc), InfiniteFormat.Timer(TimeToDayReset(utc))));
    }

    [Theory]
    [InlineData("", 1, PeriodChange.Forward)]
    [InlineData("2026-12-12", 1, PeriodChange.Forward)]
    [InlineData("2026-12-14", 1, PeriodChange.None)]
    [InlineData("2026-12-15", 1, PeriodChange.Back)]
    [InlineData("2026-12-20", 7, PeriodChange.None)]
    [InlineData("never", 1, PeriodChange.Forward)]
    public void A_small_step_back_is_no_new_period(string saved, int ignored, PeriodChange change) =>
        Assert.Equal(change, ComparePeriod(saved, "2026-12-13", ignored));

    [Theory]
    [InlineData("{}", 123.4f, 0, 1, 50, 50, false, false)]
    [InlineData("{}", 125, 0, 1, 50, 50, false, false)]
    [InlineData("{}", 123.4f, 580, 2, 40, 20, false, true)]
    [InlineData("""{"paidMultiplierAfterCap":false}""", 1000, 0, 3, 300, 300, true, false)]
    [InlineData("""{"runCap":0,"dayCap":0}""", 1e30f, 0, 6, int.MaxValue, int.MaxValue, false, false)]
    [InlineData("""{"k":-1,"roundTo":0}""", 100, 0, 1, 0, 0, false, false)]
    public void Coins_are_rounded_up_and_capped(string block, float tally, int today, int times, int paid, int counted, bool run, bool day)
    {
        using var game = TestGame.Start();
        Assert.Equal(new(paid, counted, run, day), new InfiniteCoinPayoutConfig(Document(block), 300, 600).Payout(tally, today, times));
    }

    [Fact]
    public void Settings_that_are_missing_or_out_of_bounds_become_sound_ones()
    {
        using var game = TestGame.Start();
        Assert.True(InfiniteConfig.FromParameters(null) is { Enabled: false, UnlockRuns: 14, PlaceRewards.Count: 5 });
        var document = Document("""
            {
              "time_attack_mode": {
                "keysPerDayLimit": 12, "ticketsPerRun": 0, "maxRunSeconds": 0.2, "timer": { "deathPenalty": -3 }, "bots": { "count": 3 }
              },
              "duel": { "placeRewards": [{ "from": 4, "gems": 10, "duelTickets": 2, "chestContent": "Legendary" }] }
            }
            """);
        Assert.True(TimeAttackConfig.FromParameters(document) is
            { KeysPerRunLimit: 12, TicketsPerRun: 1, MaxRunMs: 1000, Timer.DeathPenaltyMs: 0, Bots.ChampionsCount: 3 });
        Assert.True(DuelTableConfig.FromParameters(document).PlaceRewards is
            [{ ToPlace: 4, Gems: 0, DuelTickets: 0, ChestContent: "Epic" }]);
    }

    [Theory]
    [InlineData(SystemLanguage.English, "62:05.4 62:05 1.1 0.0 −1.4 s +2 s 1.25 December 18 6d 05h 12.3k")]
    [InlineData(SystemLanguage.German, "62:05,4 62:05 1,1 0,0 −1,4 s +2 s 1,25 18. Dezember 6 T 05 h 12,3k")]
    public void Times_dates_and_amounts_are_written_as_the_language_does(SystemLanguage language, string texts)
    {
        using var game = TestGame.Start();
        LanguageService.Start(Path.Combine(AppContext.BaseDirectory, "texts"));
        LanguageService.SetLanguage(language);
        Resolver.D = new DIResolver();
        Resolver.D.Register<ILocalization>(new VornelLocalization());
        Assert.Equal(texts, string.Join(' ', TimeAttackFormat.Precise(3_725_499), TimeAttackFormat.Table(3_725_999),
            TimeAttackFormat.Seconds(1001), TimeAttackFormat.Seconds(-200), TimeAttackFormat.Delta(-1449), TimeAttackFormat.Delta(1950),
            TimeAttackFormat.Multiplier(1.25f), InfiniteFormat.Date("2026-12-18"), InfiniteFormat.LongTimer(TimeSpan.FromHours(149)),
            DQFormat.CollectableFormat(12_399)));
        Assert.Equal("{1} left", InfiniteText.Get("{1} left", 5));
    }

    [Theory]
    [InlineData(59_900, "59.9 s more for place 3")]
    [InlineData(59_901, "1:00.0 more for place 3")]
    [InlineData(112_201, "1:52.3 more for place 3")]
    public void From_a_minute_on_a_missing_time_is_written_like_the_times_beside_it(int missing, string text)
    {
        using var game = TestGame.Start();
        LanguageService.Start(Path.Combine(AppContext.BaseDirectory, "texts"));
        Assert.Equal(text, TimeAttackFormat.ToPlace(new InfiniteRewardTarget(3, 40_000 + missing), bestMs: 40_000));
    }

    [Fact]
    public void A_mode_opens_by_runs_or_after_a_week_and_stays_open_and_the_old_rule_is_asked_once()
    {
        using var game = new TestShop();
        var levels = Resolver.Need<SimpleLevelManager>();
        Assert.True(ModeUnlock.IsReached("by runs", levels, ModeUnlock.Runs, 99, false));
        Assert.True(ModeUnlock.IsReached("old", levels, 99, 99, openedBefore: true));
        Assert.False(ModeUnlock.IsReached("late", levels, 99, 99, false));
        foreach (var (days, isOpen) in ((int, bool)[])[(6, false), (1, true), (-7, true)])
        {
            Pass(days);
            Assert.Equal(isOpen, ModeUnlock.IsReached("late", levels, 99, 0, openedBefore: true));
        }
    }

    [Fact]
    public void What_the_lobby_keeps_asking_makes_no_garbage()
    {
        using var game = new TestShop();
        DailyMode[] modes = [Mode(Infinite), Mode(TimeAttack), Mode(Duel)];
        foreach (var mode in modes) mode.WinTheDay();
        Ask();
        Assert.Equal(0, Garbage.Of(Ask));

        void Ask()
        {
            foreach (var mode in modes)
            {
                mode.RefreshPeriod();
                _ = (mode.Rewards.HasUnclaimedReward, mode.Rewards.DaySummaryToShow, mode.IsUnlocked);
            }
        }
    }
}
