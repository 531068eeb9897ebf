/*
 * Drives the experience bar through whole runs: each test starts a HudPlay, adds experience, lets
 * game time pass, and reads the level and the bar's value. Gains are not shown at once but run in
 * over time, so the checks come after a stretch of play. HasOffers decides whether a full bar
 * opens a window and waits, or goes straight on to the next level.
 */
namespace Spindrift.Tests;

public class ExperienceTests
{
    [Fact]
    public void A_large_gain_fills_several_levels_and_carries_over()
    {
        using var game = new HudPlay();
        game.Start();
        var needed = new List<int> { game.Bar.Needed };
        var before = game.World.Sent;
        game.Bar.AddExperiance(100);
        game.Play.Game.Play(20);
        // The first level takes 10 and the second 60, so 100 fills two and leaves 30 of the 90
        // that the third asks for.
        Assert.Equal((2, 2), (game.Bar.CurrentPlayerLevel, game.World.Sent - before));
        Assert.Equal(30 / 90f, game.Bar.m_progressBar.Value, 3);

        // With 30 already there, 60 fills the third level; 93 and 96 fill the next two exactly,
        // and level 5 asks for 3 * 5 + 84 = 99.
        game.Bar.AddExperiance(60 + 93 + 96);
        game.Play.Game.Play(20);
        Assert.Equal((5, 3 * 5 + 84), (game.Bar.CurrentPlayerLevel, game.Bar.Needed));
        game.Start();
        Assert.Equal((0, 0), (game.Bar.CurrentPlayerLevel, game.Bar.m_progressBar.Value));
    }

    [Fact]
    public void A_level_waits_for_the_choice_of_a_card()
    {
        using var game = new HudPlay { HasOffers = true };
        game.Start();
        game.Bar.AddExperiance(11);
        game.Play.Game.Play(5);
        game.Bar.AddExperiance(2);
        game.Play.Game.Play(5);
        // Of the 11, 10 fill the bar, and the level counts before a card is chosen. The spare 1
        // and the later 2 are held back, and no second window opens.
        Assert.Equal("window 3", Assert.Single(game.World.Told, told => told.StartsWith("window")));
        Assert.Equal((1, true), (game.Bar.CurrentPlayerLevel, game.Bar.m_progressBar.Value >= 1));
        Assert.NotNull(game.Bar.m_progressBar.Stream);

        game.Bar.Continue();
        Assert.Equal((0, null), (game.Bar.m_progressBar.Value, game.Bar.m_progressBar.Stream));
        game.Play.Game.Play(2);
        // 11 + 2 - 10 = 3 of the 60 for the second level, which run in after Continue has emptied
        // the bar.
        Assert.Equal(3 / 60f, game.Bar.m_progressBar.Value);
    }

    [Fact]
    public void A_lost_ball_is_offered_no_cards()
    {
        using var game = new HudPlay { HasOffers = true };
        game.Start();
        game.Bar.AddExperiance(10);
        // The ball is lost before any time passes, so the gain of 10 is still pending: window 5
        // comes instead of the cards, and the level is raised after the revive.
        game.Play.Run.DestroyPlayer();
        game.Play.Game.Play(2);
        Assert.Equal((0, "window 5"), (game.Bar.CurrentPlayerLevel, game.World.Told.Last(told => told.StartsWith("window"))));

        game.Play.Run.ContinueWithRevive();
        game.Play.Game.Play(2);
        Assert.Equal((1, "window 3"), (game.Bar.CurrentPlayerLevel, game.World.Told.Last(told => told.StartsWith("window"))));
    }

    [Fact]
    public void The_bar_is_not_there_for_beginners_and_while_it_is_paused()
    {
        using var game = new HudPlay();
        // Read before the first start, since a run without the bar moves the header away from
        // here.
        var home = game.HeaderPlace;
        game.World.CampaignRuns = 0;
        game.Start();
        game.Play.Hit();
        Assert.Equal((false, 0, true), (game.Bar.AcceptsExperiance(), game.Bar.m_selfCG.Alpha, game.HeaderPlace > home));

        game.World.CampaignRuns = 1;
        game.Start();
        Assert.Equal((true, 1, home), (game.Bar.AcceptsExperiance(), game.Bar.m_selfCG.Alpha, game.HeaderPlace));
        game.Bar.SetPausedForDuel(true);
        Assert.False(game.Bar.AcceptsExperiance());
    }

    [Fact]
    public void After_a_long_pause_the_bar_goes_on_as_it_was()
    {
        using var game = new HudPlay();
        game.Start();
        game.Bar.AddExperiance(11);
        game.Play.Game.Play(0.2f);
        Time.Scale = 0;
        game.Play.Game.Play(100);
        Time.Scale = 1;
        game.Play.Game.Play(0.2f);
        // Just 0.4 seconds have counted for the bar. Had the 100 at a standstill counted too, it
        // would have run to its end.
        Assert.InRange(game.Bar.m_progressBar.Value, 0.2f, 0.4f);
        game.Play.Game.Play(5);
        Assert.Equal(1, game.Bar.CurrentPlayerLevel);
    }
}
