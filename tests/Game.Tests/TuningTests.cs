using Spindrift.Upgrades;

namespace Spindrift.Tests;

public sealed class TuningTests
{
    [Fact]
    public void The_shipped_numbers_are_whole_and_every_tenth_level_is_a_milestone()
    {
        using var game = TestGame.Start();
        var upgrades = UpgradeTuning.Current;
        Assert.Empty(game.Log);

        var levels = upgrades.damage.Table(2, 3).Levels;
        for (var i = 1; i < levels.Count; i++)
        {
            var expected = i switch { 9 => 2, 19 => 3, _ => upgrades.damage.valueGrowth };
            Assert.Equal(expected, levels[i].Values[0] / levels[i - 1].Values[0], 3);
        }
        Assert.Equal(50, upgrades.startCash.Table().Levels[0].Values[0]);
    }
}
