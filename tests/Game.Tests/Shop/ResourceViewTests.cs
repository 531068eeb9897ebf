using Spindrift.Dormant;
using Spindrift.Meta;
using Spindrift.Shop;
using static Spindrift.Tests.RewardRig;

namespace Spindrift.Tests;

public sealed class ResourceViewTests
{
    const string Until = ResourceUserData.infiniteUntilFieldName;

    [Theory]
    [InlineData("count", -5L, null, false, "5")]
    [InlineData("count", 999L, null, false, "999")]
    [InlineData("count", 1L, 1_234_567_891L, false, "1 234 567 891")]
    [InlineData(Until, 45L, null, false, "45")]
    [InlineData(Until, 86400L, null, false, "24")]
    [InlineData(Until, 90000L, null, false, "1")]
    [InlineData(Until, null, 1000L, false, "10")]
    [InlineData(Until, 86400L, null, true, "1d")]
    [InlineData(Until, 3599L, null, true, "59m")]
    public void A_change_reads_as_an_amount_or_as_a_time(string field, long? delta, long? value, bool knowsTimes, string text)
    {
        using var shop = new TestShop();
        var (root, change) = (Root(shop), Change("life", delta, value, field));
        change.applyTime = 400;
        var map = knowsTimes ? ResourceViews.Chips() : Plain("life");
        map.BuildModificationView(change, root);
        Assert.Equal(text, Assert.Single(root.AllBelow<Label>(inactive: false)).Text.Split('>')[^1]);
    }

    [Fact]
    public void Selectors_choose_by_the_number_of_changes_or_for_good_by_the_first_resource()
    {
        using var shop = new TestShop();
        var (root, gems) = (Root(shop), Product(Change(Currency.Gems, 3)));
        var byCount = new ResourceViewFactoryMapSelector { maps = [new(1, Plain(Currency.Gems)), new(3, Plain(Currency.Coins))] };
        Assert.Single(byCount.BuildProductRewardView(gems, root));
        shop.Game.Expect("Failed to get map for 2 modifications", 1);
        Assert.Empty(byCount.BuildProductRewardView(Product(Change(Currency.Gems, 3), Change(Currency.Coins, 1)), root));

        var byResource = new ResourceViewFactoryMapSelectorByResource
        {
            maps = [new(Currency.Coins, Plain(Currency.Coins)), new(Currency.Gems, Plain(Currency.Gems))],
        };
        Assert.Single(byResource.BuildProductRewardView(gems, root));
        Assert.Empty(byResource.BuildProductRewardView(Coins(5), root));
    }

    [Fact]
    public void A_composite_shows_only_the_slots_that_it_fills()
    {
        using var shop = new TestShop();
        SceneObject[] slots = [new(Currency.Coins, Box.Fill()), new(Currency.Gems, Box.Fill())];
        var map = new CompositeResourceViewFactoryMap
        {
            _resourceViewFactories = Plain(Currency.Gems)._resourceViewFactories,
            compositeViewBlueprint = () => new CompositeResourceView { parents = slots }.In(Box.Fill(), slots),
        };
        Assert.Single(map.BuildProductRewardView(Product(Change(Currency.Keys, 1), Change(Currency.Gems, 3)), Root(shop)));
        shop.Step();
        Assert.Equal([(false, 0), (true, 1)], slots.Select(static slot => (slot.Active, slot.Children.Count)));
    }

    [Fact]
    public void A_product_view_follows_its_source()
    {
        using var shop = new TestShop();
        var (root, popup) = (Root(shop), new RewardPopup { ProductModel = Coins(5) });
        root.Add(new ProductView { productObservable = popup, factoryMap = ResourceViews.Chips() }.In(Box.Fill()));
        Assert.Equal("5", Assert.Single(root.AllBelow<Label>(inactive: false)).Text);
        popup.ProductModel = Coins(8);
        Assert.Equal("8", Assert.Single(root.AllBelow<Label>(inactive: false)).Text);
    }

    [Fact]
    public void A_price_shows_dots_until_it_has_come_and_a_date_only_for_a_time_without_limit()
    {
        using var shop = new TestShop();
        var (price, date, guard) = (Fonts.Body().Says(Loc.Get("loading")), Fonts.Body().Says("for {0} {1}"), new PriceLoadingGuard());
        var controller = new InAppCurrencyProductController();
        guard.Configure(price);
        Root(shop).Add(price.In(Box.Fill(), date.In(Box.Fill())).With(guard).With(controller)
            .With(new DateViewProductControllerComponent { _dateLabels = [date], _useTamplete = true }));
        shop.Step();
        Assert.Equal(("…", ""), (price.Text, date.Text));
        (price.Text, controller.Product) = ("0.99", Product(Change("life", 3 * 86400, field: Until)));
        shop.Step();
        Assert.Equal(("0.99", "for 3 days"), (price.Text, date.Text));
    }

    static SceneObject Root(TestShop shop) => shop.Game.Add(new SceneObject("Views", Box.Fill()) { new Canvas() });

    static ResourceViewFactoryMap Plain(string code) => new()
    {
        _resourceViewFactories =
        [
            new PlinthUIResourceViewFactory { ResourceName = code },    // the later one counts
            null,
            new PlinthUIResourceViewFactory
            {
                ResourceName = code,
                _resourceViewBlueprint = static () =>
                {
                    var label = Fonts.Body().Says();
                    return label.In(Box.Fill()).With(new PlinthUIResourceView { countText = label, spaceFor = 3 });
                },
            },
        ],
    };
}
