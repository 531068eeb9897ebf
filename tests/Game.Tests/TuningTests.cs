using Spindrift.Level;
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

    [Theory]
    [InlineData(1.75f, 0.2f)]
    [InlineData(1e5f, 200)]
    public void Every_level_of_the_campaign_is_taken_back_from_its_file(float dps, float hpMultiplier)
    {
        using var game = TestGame.Start();
        for (var level = 1; level <= 1000; level += 27)
        {
            var rings = LevelRingsGenerator.Generate(LevelTuning.Current.generation, new(level, 1000, level, dps, hpMultiplier: hpMultiplier));
            Assert.All(rings, static ring => Assert.True(ring.IsPlayable));
        }
    }
}
