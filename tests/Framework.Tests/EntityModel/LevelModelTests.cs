/*
 * Checks the rules of level progress on a Household with 30 levels, and, apart from that, an
 * animator state that switches its animator off in a bare scene.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public class LevelModelTests
{
    [Fact]
    public void The_best_attempt_counts_and_the_players_level_is_the_first_that_is_not_completed()
    {
        using var home = new Household();
        // Asking for level -1 gives the level the player is at, here the first.
        var (first, changes) = (home.Levels.GetLevel(-1), 0);
        home.Levels.LevelChangedEvent += () => changes++;
        first.TryToComplete(5, 8);
        // 5 of 8 is 62.5 percent and gives 62, while 7 of 8 is 87.5 and gives 88: halves go to the
        // even number. The later 1 of 8 changes nothing.
        Assert.Equal(62, first.ProgressPercent);
        first.TryToComplete(7, 8);
        first.TryToComplete(1, 8);
        Assert.Equal((88, 7), (first.ProgressPercent, first.BestRingsBroken(8)));

        home.Levels.GetLevelByNumber(2)!.Complete();
        Assert.Equal(1, home.Levels.GetUserLevel());
        first.TryToComplete(8, 8);
        first.Complete();
        // Level 2 was completed early, so finishing level 1 moves the player to 3 and leaves 30 -
        // 2 = 28. Two changes are counted, one for each completed level; attempts and the repeated
        // Complete add none.
        Assert.Equal((3, 28, 2), (home.Levels.GetUserLevel(), home.Levels.GetAmountAvailableLevels(), changes));

        foreach (var level in home.Levels.Levels) level.Complete();
        // After the last level the number goes on to 31, no level is available, and GetLevel gives
        // a stub instead of null.
        Assert.Equal((31, null, "stub"), (home.Levels.GetUserLevel(), home.Levels.GetLastAvailableLevel(), home.Levels.GetLevel(-1).Name));
    }

    [Fact]
    public void An_animator_is_switched_off_in_the_state_that_asks_for_it()
    {
        var animator = new Animator { States = [new("Moving"), new("Done", null, new DisableOnUpdateStateBehaviour())] };
        using var game = TestGame.Start(() => new SceneObject("Sign") { animator });
        // Playing "Moving" first shows that the behaviour acts in its own state and not from the
        // start.
        game.Step(2);
        Assert.True(animator.Enabled);
        animator.Play("Done");
        game.Step(2);
        Assert.False(animator.Enabled);
    }
}
