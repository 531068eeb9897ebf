using Spindrift.App;
using Spindrift.Level;

namespace Spindrift.Tests;

public sealed class RewardTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public RewardTests()
    {
        new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
        _game.UntilBallFlies();
        Time.Scale = 0;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Goods_are_the_players_at_once_and_the_HUD_shows_them_when_they_arrive()
    {
        var gems = FlyingRewardDestination.Seen(Currency.Gems)!.Object.Get<Counter>()!;
        var variables = Resolver.Need<IGlobalVariables>();
        variables.SetCurrency(Currency.Gems, 10);
        _game.Step();
        Goods.Give(LevelManager.Instance!.m_player.Object, (Currency.Gems, 40));
        _game.Play(0.95f);
        Assert.Equal((50, "10"), (variables.GetCurrency(Currency.Gems), gems.Text));
        _game.Play(0.3f);
        Assert.InRange(int.Parse(gems.Text), 20, 40);
        _game.Play(0.4f);
        Assert.Equal("50", gems.Text);
    }

    [Fact]
    public void A_counter_of_the_HUD_lends_its_icon_and_waits_for_it()
    {
        var gems = FlyingRewardDestination.Seen(Currency.Gems)!.Object.Get<Counter>()!;
        var before = int.Parse(gems.Text);
        Resolver.Need<IUIFreezeResourceController>().FreezeAll();
        Resolver.Need<IGlobalVariables>().For("test").AddCurrency(Currency.Gems, 40, save: false);
        gems.Run(ToDestinationTweenProvider.GetTween(Currency.Gems, FlightPresets.Hud).Run(unscaled: true, skipSetActive: false));
        _game.Play(0.7f);
        Assert.Equal(($"{before}", 6), (gems.Text, FlightLayer.Object.AllBelow<Icon>(inactive: false).Count));
        _game.Play(1);
        Assert.Equal($"{before + 40}", gems.Text);
    }
}
