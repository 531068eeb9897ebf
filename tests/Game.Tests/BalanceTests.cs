/*
 * Guards the balance of the game by letting simulated players play runs and days and holding the
 * results against allowed ranges. Fixed seeds choose the course of the simulations, while the last
 * two tests feed single days straight into the rule behind Day.Fault.
 */
using Spindrift.Dormant;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class BalanceTests
{
    [Fact]
    public void The_first_levels_can_be_won_and_lost()
    {
        using var career = new Career(Player.Sensible, seed: 1);
        var runs = new List<RunRecord>();
        // Stops at the fifth win or after 50 runs. Because it stops right at the win, no run of a
        // sixth level is counted, and five groups mean five levels won.
        while (runs.Count(static run => run.IsWon) < 5 && runs.Count < 50)
            runs.Add(career.Play() ?? throw new TimeoutException("a run has no end"));

        var attempts = runs.CountBy(static run => run.Level).Select(static level => level.Value).ToArray();
        Assert.Equal(5, attempts.Length);
        Assert.InRange(attempts[0], 1, 6);
        // At least 2, so one of the levels must have been lost at least once, and at most 15, so
        // none becomes a wall.
        Assert.InRange(attempts.Max(), 2, 15);
    }

    [Fact]
    public void The_first_day_brings_chests_card_levels_and_the_second_rank()
    {
        var day = Assert.Single(Calendar.Play(days: 1, seed: 1));
        Assert.Null(day.Fault);
        Assert.InRange(day.Prizes, 5, 9);
        Assert.InRange(day.CardLevels, 15, 60);
        Assert.All([Source.Runs, Source.Chests, Source.Quests, Source.Calendar, Source.Pickup, Source.Pass, Source.Infinite],
            source => Assert.True(day.Income[source, Currency.Coins] > 0, $"{source}"));
    }

    [Fact]
    public void When_all_levels_are_done_the_last_one_is_played_again_and_still_pays()
    {
        var files = new MemoryStorage();
        // Writes a finished career into the files and disposes the game, so that the career below
        // starts from it. Two runs are needed to see that the first does not lead past level 300.
        new WorkshopPlay(files, static () =>
        {
            WorkshopPlay.Player(40, 40, coins: 0, runs: 700)();
            foreach (var level in Resolver.Need<SimpleLevelManager>().Levels) level.TryToComplete(100, totalRings: 100);
        }).Dispose();

        using var career = new Career(Player.WithLobby, seed: 1, files);
        Assert.All([career.Play(), career.Play()], static run => Assert.Equal((300, true), (run!.Level, run.Coins > 0)));
    }

    /// <summary>
    /// The coins are 90 in all three cases. Day 8 shows that they are no fault by themselves, and
    /// day 20 that they become one once the workshop is capped, even with purchases made.
    /// </summary>
    [Theory]
    [InlineData(7, 0, false, true)]
    [InlineData(8, 0, false, false)]
    [InlineData(20, 3, true, true)]
    public void A_day_fails_without_a_purchase_in_the_first_week_or_with_coins_that_a_capped_workshop_does_not_take(
        int number, int bought, bool isCapped, bool fails) =>
        Assert.Equal(fails, new Day { Number = number, Bought = bought, IsCapped = isCapped, Coins = 90 }.Fault != null);

    /// <summary>
    /// The limit includes day 30. Both days lie past the first week, so the missing purchase plays
    /// no part.
    /// </summary>
    [Theory]
    [InlineData(30, true)]
    [InlineData(31, false)]
    public void The_last_prize_of_the_workshop_may_not_fall_within_a_month(int number, bool fails) =>
        Assert.Equal(fails, new Day { Number = number, HasAllPrizes = true }.Fault != null);
}
