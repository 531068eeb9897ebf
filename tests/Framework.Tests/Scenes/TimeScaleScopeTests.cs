/*
 * Follows the game speed through a duel, whose override holds it at 1 whatever is requested
 * meanwhile.
 */
namespace Spindrift.Tests;

public class TimeScaleScopeTests
{
    [Fact]
    public void A_duel_runs_at_normal_speed_and_afterwards_the_standing_requests_count_again()
    {
        using var game = TestGame.Start();
        var speed = new SceneScopedTimeScaleManager(new SimpleTimeScaleManager());
        speed.RegisterOverride("Duel", new NullTimeScaleManager());
        object standing = new(), withdrawn = new(), window = new();
        speed.Set(standing, 2);
        speed.Set(withdrawn, 3);
        speed.Set(window, 0);

        speed.OnDuelConstructed();
        Assert.Equal(1, Time.Scale);
        speed.Remove(withdrawn);
        Assert.Equal(1, Time.Scale);
        speed.Set(window, 0.5f);
        Assert.Equal(1, Time.Scale);

        speed.OnDuelResolved();
        // Only the standing 2 is left: the window's 0 went when it was set anew during the duel.
        // Its next request multiplies, 2 * 0.25 = 0.5.
        Assert.Equal(2, Time.Scale);
        speed.Set(window, 0.25f);
        Assert.Equal(0.5f, Time.Scale);
    }
}
