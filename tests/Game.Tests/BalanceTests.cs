using Spindrift.Tools;

namespace Spindrift.Tests;

public class BalanceTests
{
    [Fact]
    public void The_first_levels_can_be_won_and_lost()
    {
        using var career = new Career(Player.Sensible, seed: 1);
        var runs = new List<RunRecord>();
        while (runs.Count(static run => run.IsWon) < 5 && runs.Count < 50)
            runs.Add(career.Play() ?? throw new TimeoutException("a run has no end"));

        var attempts = runs.CountBy(static run => run.Level).Select(static level => level.Value).ToArray();
        Assert.Equal(5, attempts.Length);
        Assert.InRange(attempts[0], 1, 6);
        Assert.InRange(attempts.Max(), 2, 15);
    }
}
