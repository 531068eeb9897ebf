/*
 * Builds a level of two rings by hand, resets the run and plays it, to see that it becomes active
 * and reports its start without logging anything.
 */
using Spindrift.Gameplay;

namespace Spindrift.Tests;

public class RunTests
{
    [Fact]
    public void A_level_is_revealed_and_then_played()
    {
        using var game = TestGame.Start();
        var world = new RunWorld();
        game.Add(RunScene.Build());
        var run = LevelManager.Instance!;
        var level = new LevelRingsModel { rings = [new RingModel { hp = 3, gapSize = 0, scale = 2, useRotate = true }, new RingModel { hp = 2, scale = 2.5f, gapSize = 0 }] };
        new LevelBuilder(run.Object).Build(level, null, null, null);
        run.ResetForLevel();
        game.Play(3);
        Assert.True(run.IsActive);
        game.Play(10);
        // Only the first two entries are compared, since ten more seconds of play may add others.
        Assert.Equal(["marked", "start 3"], world.Told.Take(2));
        Assert.Equal([], game.Log);
    }
}
