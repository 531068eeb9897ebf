using Spindrift.App;
using Spindrift.Level;

namespace Spindrift.Tests;

public sealed class RewardTests : IDisposable
{
    readonly TestGame _game = TestGame.Start();

    public RewardTests()
    {
        new SpindriftApp { Scene = InGameContext.Name }.BeginAndLoad();
        for (var i = 0; i < 2000 && LevelManager.Instance is not { IsActive: true }; i++) _game.Step();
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
        Resolver.Need<IGlobalVariables>().AddCurrency(Currency.Gems, 40, save: false);
        gems.Run(ToDestinationTweenProvider.GetTween(Currency.Gems, FlightPresets.Hud).Run(unscaled: true, skipSetActive: false));
        _game.Play(0.7f);
        Assert.Equal(($"{before}", 6), (gems.Text, FlightLayer.Object.AllBelow<Icon>(inactive: false).Count));
        _game.Play(1);
        Assert.Equal($"{before + 40}", gems.Text);
    }

    [Theory]
    [InlineData("$4.99", 0.5f, "Was 9.98$, you save 4.99$")]
    [InlineData("12 USD", 0.25f, "Was 16 USD, you save 4 USD")]
    [InlineData("4,99 €", 0.5f, "Was 9,98 €, you save 4,99 €")]
    [InlineData("$0.99", 0.5f, "Was 1.98$, you save 0.99$")]
    [InlineData("1.299,50 kr.", 0.5f, "Was 2599 kr., you save 1299,5 kr.")]
    [InlineData("1 290 руб.", 0.5f, "Was 2580 руб., you save 1290 руб.")]
    [InlineData("¥1,200", 0.8f, "Was 6000¥, you save 4800¥")]
    [InlineData("Free", 0.5f, "")]
    [InlineData("$4.99", 1, "")]
    public void A_sale_tells_the_old_price_once_the_store_has_told_the_new_one(string price, float sale, string text)
    {
        var (now, before, shown) = (new Label(), new Label(), 0);
        string? known = null;
        if (sale >= 1) _game.Expect("Sale should be smaller");
        _game.Add(new RealPriceViewProductCotrollerComponentWithSale
        {
            priceLabel = now, saleLabel = before, sale = sale, StorePrice = () => known, Shown = () => shown++,
        }.In(Box.Fill()));
        Assert.Equal(("Loading…", 0), (now.Text, shown));
        known = price;
        _game.Step(3);
        Assert.Equal((price, text, 1), (now.Text, before.Text, shown));
    }
}
