/*
 * Starts runs from the home screen and checks what a finished run, an aborted one and a new launch
 * leave behind, and how the ball keeps its speed.
 */
using Spindrift.App;
using Spindrift.Level;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class InGameContextTests
{
    [Fact]
    public void One_level_follows_another_and_what_was_earned_stays()
    {
        var files = new MemoryStorage();
        long coins;
        using (var game = TestGame.Start(new Devices { Storage = files }))
        {
            new SpindriftApp().BeginAndLoad();
            var run = Home.Play(game);
            game.Play(12);
            Assert.Equal(0, run.LevelNumber);

            while (run.Rings.Length > run.CurrentRingID) run.HitFirstRing(1000, null);
            Assert.True(run.IsRunFinished);
            coins = Resolver.Need<IGlobalVariables>().GetCurrency(Currency.Coins);
            Assert.InRange(coins, 5, 100);
            RunEnd.Pass(() => game.Step());
            run = Home.Play(game);
            Assert.Equal(1, run.LevelNumber);

            // Leaving early does not count as passing the level, so the next run is level 1 again.
            run.PrematureExit();
            RunEnd.Pass(() => game.Step());
            run = Home.Play(game);
            Assert.Equal(1, run.LevelNumber);
        }
        using var later = TestGame.Start(new Devices { Storage = files });
        var variables = PlayerAlone.Load(later);
        // The aborted run may have earned a little more, hence the room of 100 above the first
        // sum.
        Assert.InRange(variables.GetCurrency(Currency.Coins), coins, coins + 100);
        // The finished and the aborted run count; the third was still going when the game ended.
        Assert.Equal(2, variables.GetCampaignRunsCount());
    }

    [Fact]
    public void The_ball_bounces_as_the_tuning_says()
    {
        using var game = TestGame.Start();
        (LevelTuning.Current.ball.gravity, LevelTuning.Current.ball.speedBoost) = (0, 0);
        // Gravity and boost were set to zero before the level is built. Nothing but bounces then
        // acts on the ball, and they must keep its starting speed to three decimals.
        new SpindriftApp().BeginAndLoad();
        var ball = Home.Play(game).m_player;
        game.Play(3);
        Assert.Equal(LevelTuning.Current.ball.startSpeed, ball.Velocity.Length(), 3);
    }
}
