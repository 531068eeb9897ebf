using Spindrift.App;
using Spindrift.Meta;
using Spindrift.Tools;

namespace Spindrift.Tests;

public class TutorialSceneTests
{
    [Theory]
    [InlineData("tutorial-cards", "Take a look")]
    [InlineData("tutorial-close", "Well done")]
    [InlineData("tutorial-play", "Now you hit")]
    public void A_scene_of_the_gallery_stops_at_its_task(string scene, string words)
    {
        using var game = Show(scene, seconds: 6);
        Assert.Contains(Eyes.Texts(), text => text.Contains(words));
    }

    [Fact]
    public void The_first_bonus_card_gets_a_tooltip_within_the_screen_whose_tap_claims_it()
    {
        using var game = Show("tutorial-bonus", seconds: 10);
        var tooltip = Find.First<LegendaryCardFtueOverlay>()!.Object;
        var area = tooltip.Box!.OnScreen;
        Assert.InRange(area.X, 0, Screen.Width - area.Width);
        Assert.True(LegendaryBonusCardFtue.Instance!.IsDone);
        var claims = 0;
        tooltip.Parent!.AllBelow<PushButton>(inactive: false).Single().Clicked += () => claims++;
        new Hand(() => game.Step()).Tap(area.Centre);
        game.Step();
        Assert.Equal((1, null), (claims, tooltip.Live()));
    }

    static TestGame Show(string scene, float seconds)
    {
        var game = TestGame.Start();
        Playthrough.Connected(new SpindriftApp { Scene = scene }).BeginAndLoad();
        game.Play(seconds);
        return game;
    }
}
