/*
 * Plays the daily modes under clocks and zones that jump, and counts what they hand out. Three
 * tests run per mode name from TestDaily and win their days with a score above the rivals'; the
 * fourth checks the time left until local midnight. Starting a second game on the same
 * MemoryStorage acts as a restart, so progress has to come back from there.
 */
using Spindrift.Modes;
using static Spindrift.Tests.TestDaily;

namespace Spindrift.Tests;

public sealed class DailyYearTests
{
    static readonly string[] s_zones = ["Europe/Berlin", "Pacific/Auckland", "America/Los_Angeles", "Asia/Kolkata"];

    /// <summary>
    /// Four games share one storage and clock, while the test keeps its own books: keys is the
    /// balance expected, played the days with a score, paid the days claimed.
    /// </summary>
    [Theory]
    [MemberData(nameof(All), MemberType = typeof(TestDaily))]
    public void A_year_of_moved_clocks_journeys_and_late_returns_gives_each_free_run_and_each_reward_once(string name)
    {
        var clock = new MovedClock();
        var files = new MemoryStorage();
        var dice = new SeededRandom(5);
        List<string> played = [], paid = [];
        var (lastFreeDay, keys) = (DateTime.MinValue, 0L);

        for (var quarter = 0; quarter < 4; quarter++)
        {
            using var game = Start(new Devices { Storage = files, WallClock = clock });
            var mode = Mode(name);
            if (quarter == 0) keys = TestShop.Has(Currency.Keys);
            for (var end = clock.Now.AddDays(92); clock.Now < end;)
            {
                for (var i = 0; i < 5; i++) Visit(hours: dice.Next(10, 20));
                Visit(hours: 0);
                switch (dice.Next(4))
                {
                    case 0: Visit(hours: dice.Next(2, 12) * 24); break;
                    case 1: ToAndFro(24); break;
                    case 2: ToAndFro(-23); break;
                    default: clock.Zone = TimeZoneInfo.FindSystemTimeZoneById(s_zones[dice.Next(s_zones.Length)]); break;
                }
                Visit(hours: 0);
                game.Step();
            }
            Assert.Equal(keys, TestShop.Has(Currency.Keys));
            Assert.Single(mode.Progress.DayResults);
            Assert.Equal(1, mode.Progress.WeekResults.Single().place);

            void ToAndFro(int hours)
            {
                foreach (var step in (int[])[hours, -hours, hours, -hours]) Visit(step);
            }

            void Visit(int hours)
            {
                clock.Now = clock.Now.AddHours(hours);
                mode.RefreshPeriod();
                while (mode.Rewards.DaySummaryToShow is { } result)
                {
                    mode.Rewards.MarkShown(result);
                    keys += mode.Rewards.Claim(result)!.Keys;
                    paid.Add(result.dayKey);
                }

                // The schedule's day begins at 07:00 UTC, so 06:30 on 2 March still counts as 1
                // March. Time attack hands out free runs by the local date instead, but its
                // rewards follow the schedule too.
                var scheduleDay = clock.Now.UtcDateTime.AddHours(-7).Date;
                var ownDay = name == TimeAttack ? TimeZoneInfo.ConvertTime(clock.Now, clock.Zone).Date : scheduleDay;
                if (mode.Progress is DailyRunProgress runs)
                {
                    // Both gifts are there exactly when the day is later than the latest seen, so
                    // a clock set back brings none.
                    Assert.Equal((ownDay > lastFreeDay, ownDay > lastFreeDay), (runs.AttemptsUsed == 0, !runs.AdTicketTaken));
                    runs.ConsumeAttempt();
                    runs.MarkAdTicketTaken();
                }
                if (ownDay > lastFreeDay) lastFreeDay = ownDay;
                mode.Record(Unbeaten);
                // Ordinal order of yyyy-MM-dd is order by date, and the null of an empty list
                // sorts first. Days behind the latest are skipped, so played rises without
                // repeats.
                if (string.CompareOrdinal($"{scheduleDay:yyyy-MM-dd}", played.LastOrDefault()) > 0) played.Add($"{scheduleDay:yyyy-MM-dd}");
            }
        }
        Assert.InRange(played.Count, 200, 365);
        // No visit on a later day has settled the last one, so it is still unpaid.
        Assert.Equal(played[..^1], paid);
    }

    /// <summary>
    /// Let the first day be D. Its win is claimed on D+1, and the clock then returns to D-1. The
    /// next wins close D-1, D and D+1; the first two pay nothing because payment had reached D, the
    /// third pays.
    /// </summary>
    [Theory]
    [MemberData(nameof(All), MemberType = typeof(TestDaily))]
    public void A_clock_set_far_back_begins_a_day_without_a_result_and_no_day_that_has_paid_pays_again(string name)
    {
        using var game = new TestShop();
        var mode = Mode(name);
        Assert.NotNull(mode.Rewards.Claim(mode.WinTheDay()));
        mode.Record(Unbeaten);
        Pass(-2);
        Assert.Equal(0, mode.Progress.Best(InfiniteLeaderboardPeriod.Day));
        Assert.Null(mode.WinTheDay());
        Assert.Null(mode.WinTheDay());
        Assert.NotNull(mode.WinTheDay());
    }

    /// <summary>
    /// With days = 2 the first game wins D+2 to D+5, claims one and goes back to D. The second wins
    /// D, so five summaries wait, four of them payable. D+1 must still pay after that.
    /// </summary>
    [Theory]
    [MemberData(nameof(All), MemberType = typeof(TestDaily))]
    public void What_was_won_while_the_clock_was_ahead_comes_and_pays_once_and_keeps_no_later_day_from_paying(string name)
    {
        foreach (var days in (int[])[2, 7, 400])
        {
            var files = new MemoryStorage();
            using (new TestShop(files))
            {
                Pass(days);
                Assert.NotNull(Mode(name).Rewards.Claim(Mode(name).WinTheDay()));
                for (var i = 0; i < 3; i++) Mode(name).WinTheDay();
                Pass(-days - 4);
            }
            using var game = new TestShop(files);
            var (rewards, shown) = (Mode(name).Rewards, 0);
            Mode(name).WinTheDay();
            for (; rewards.DaySummaryToShow is { } result && shown < 9; rewards.MarkShown(result), shown++)
                Assert.Equal(result.IsClaimable, rewards.Claim(result) != null);
            Assert.Equal((5, false), (shown, rewards.HasUnclaimedReward));
            Assert.NotNull(rewards.Claim(Mode(name).WinTheDay()));
        }
    }

    /// <summary>
    /// On 29 March Berlin skips an hour, so at 00:30 the next midnight is 22.5 hours off instead of
    /// 23.5; on 25 October the repeated hour makes it 24.5.
    /// </summary>
    [Theory]
    [InlineData("2026-03-28T23:30:00Z", "2026-03-29", 22.5)]
    [InlineData("2026-10-24T22:30:00Z", "2026-10-25", 24.5)]
    [InlineData("2026-06-01T21:30:00Z", "2026-06-01", 0.5)]
    [InlineData("2026-11-01T03:30:00Z", "2026-10-31", 0.5, "America/Havana")]       // at one o'clock it is midnight again
    public void Local_midnight_is_as_far_away_as_it_really_is_also_when_summer_time_changes(
        string now, string day, double hours, string zone = "Europe/Berlin")
    {
        var clock = new MovedClock { Now = DateTimeOffset.Parse(now), Zone = TimeZoneInfo.FindSystemTimeZoneById(zone) };
        using var game = TestGame.Start(new Devices { WallClock = clock });
        Assert.Equal(day, TimeAttackClock.LocalDayKey(TimeAttackClock.UtcNow));
        Assert.Equal(hours, TimeAttackClock.TimeToLocalMidnight(TimeAttackClock.UtcNow).TotalHours);
        Assert.Equal(hours, NextReset.Midnight.SecondsLeft / 3600);
    }
}
