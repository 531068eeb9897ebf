using Spindrift.Ads;
using Spindrift.Dormant;
using Spindrift.Shop;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

/// <summary>The controllers, the button, and the components that follow a controller.</summary>
public sealed class ProductTests : IDisposable
{
    const string Tickets = "duel_tickets_5", Ticket = "duelTicket";

    readonly TestShop _shop = new();

    public void Dispose() => _shop.Dispose();

    [Fact]
    public void A_button_shows_its_price_is_locked_while_it_buys_and_answers_though_its_window_has_gone()
    {
        List<BuyResult> bought = [];
        var (button, sale) = (new PushButton(), new PurchaseButton { ProductName = "kit_pack_1", Placement = "keys", Bought = bought.Add });
        var window = _shop.Game.Add(button.In(Box.Of(300, 100)).With(sale));
        Assert.Equal("$0.99", button.Text);
        Assert.Equal(0, Garbage.Of(() => _shop.Game.Step(30)));
        Assert.Single(_shop.All(BillingManager.Events.ProductShow.name), shown => shown.Sender == sale);

        button.Click();
        sale.Buy();
        Assert.Equal((false, true), (button.Interactable, button.IsBusy));
        _shop.Press("Close");
        _shop.Until(() => button.Interactable);
        button.Click();
        window.Destroy();
        _shop.Press("Paid");
        _shop.Play(1);
        Assert.Equal((40, 40), (Assert.Single(bought).affectedResources![Currency.Keys], Has(Currency.Keys)));
    }

    [Fact]
    public void A_button_for_gems_follows_the_purse_and_its_goods_fly_to_their_counter()
    {
        var sale = Find.All<PurchaseButton>().Single(static button => button.ProductName == Tickets);
        var (button, counter) = (sale.Object.Get<PushButton>()!, FlyingRewardDestination.Seen(Ticket)!.Object.GetBelow<Counter>(false)!);
        Give(Currency.Gems, 59);
        button.Click();
        _shop.Play(1);
        Assert.Contains("Not enough gems", Message);
        string? missing = null;
        sale.CannotAfford = code => missing = code;
        sale.Buy();
        Assert.Equal((Currency.Gems, Tones.Neutral, 59), (missing, button.Tones, Gems));

        Give(Currency.Gems, 1);
        Assert.Equal(Tones.Buy, button.Tones);
        sale.Buy();
        _shop.Play(0.5f);
        Assert.Equal((0, 5, "0"), (Gems, Has(Ticket), counter.Text));
        _shop.Play(2);
        Assert.Equal("5", counter.Text);
        Assert.Equal("-60", Assert.Single(_shop.All(PurchaseEvents.SuccessPurchasing.name)).GetArg("price"));
    }

    [Fact]
    public void A_copy_with_other_amounts_is_granted_as_it_is_and_a_grant_may_begin_the_next()
    {
        var (granter, gift) = (Resolver.Need<ImmortalInAppProductController>(), Products.Named("vip_gems_daily")!);
        var tripled = new ProductModel(gift.Id, gift.Name) { modifications = [gift.modifications[0].WithDelta(60)] };
        List<bool> answers = [];
        granter.TryPurchaseProduct(gift, isGranted =>
        {
            answers.Add(isGranted);
            granter.TryPurchaseProduct(tripled, answers.Add);
        });
        granter.TryPurchaseProduct(null, answers.Add);
        Assert.Equal([true, true, false], answers);
        Assert.Equal(80, Gems);

        foreach (var isAffordable in (bool[])[true, false])
        {
            var task = granter.TryPurchaseProductWithResult(Products.Named(Tickets));
            _shop.Until(() => !task.MoveNext());
            Assert.Equal((isAffordable, 20), (task.Result, Gems));
        }
    }

    [Fact]
    public void A_status_watches_the_first_three_known_resources_until_it_is_disposed_of()
    {
        var product = Made(costs: [(Currency.Coins, 10), ("pearls", 1), (Currency.Keys, 2), (Currency.Gems, 999)]);
        var status = new CanBuyStatus(product);
        List<bool> before = [];
        status.OnBuyStatusChanged += before.Add;
        Assert.Equal([Currency.Coins, Currency.Keys], status.NotEnoughOf);
        Give(Currency.Coins, 10);
        Give(Currency.Keys, 2);
        Assert.True(status.Value);
        status.Dispose();
        Give(Currency.Keys, -2);
        Assert.Equal([false], before);
    }

    [Fact]
    public void A_proxy_shows_the_controller_that_fits_the_price_and_that_sells_once()
    {
        var (inGame, real, completed) = (new InAppCurrencyProductController(), new RealCurrencyProductController(), 0);
        var proxy = new ProxyProductController { inAppProductController = inGame, realProductController = real };
        _shop.Game.Add(new SceneObject("Proxy") { new SceneObject("Gems") { inGame }, new SceneObject("Money") { real }, proxy });
        proxy.PurchasingCompleted += _ => completed++;
        proxy.UpdateProduct("gold_pack_1");
        proxy.UpdateProduct(Tickets);
        Assert.Equal((true, false), (inGame.Object.Active, real.Object.Active));
        proxy.TryPurchseProduct();
        Give(Currency.Gems, 200);
        proxy.TryPurchseProduct();
        proxy.TryPurchseProduct();
        Assert.Equal((1, 140, 3), (completed, Gems, _shop.All(PurchaseEvents.TryPurchaseEvent.name).Length));
    }

    [Theory]
    [InlineData(AdsResult.Finished, "successPurchasing", 10)]
    [InlineData(AdsResult.Skipped, "canceledPurchasing", 0)]
    [InlineData(AdsResult.Failed, "failurePurchasing", 0)]
    [InlineData(AdsResult.NoAd, "failurePurchasing", 0)]
    public void Only_a_finished_ad_pays_and_every_answer_frees_screen_and_counters(AdsResult result, string outcome, long gems)
    {
        var ads = new ScriptedAds();
        Resolver.Need<AdvertisementManager>().ActiveProvider = ads;
        _shop.Game.Step(3);     // the location hears of its ad
        Find.First<AdsProductController>()!.TryPurchseProduct();
        var counter = Resolver.Need<IUIFreezeResourceController>().GetRepresentation(Currency.Gems)!;
        Assert.Equal((true, true), (IsLocked, counter.IsFreezed));
        ads.Answer!(new AdShowResult("", result));
        _shop.Play(3);
        Assert.Equal((gems, false, false), (Gems, IsLocked, counter.IsFreezed));
        Assert.Single(_shop.All("ProductController." + outcome));
    }

    [Fact]
    public void Views_follow_the_product_of_their_controller()
    {
        Label amount = new(), price = new();
        SceneObject goods = new("Goods"), cost = new("Cost"), keys = new("Keys");
        var controller = new InAppCurrencyProductController();
        _shop.Game.Add(new SceneObject("Button")
        {
            goods, cost, keys, controller,
            new SimpleProductViewComponent { text = amount, pattern = "x{0}" },
            new PriceCounterProductControllerComponent { priceLabel = price },
            new GoodsViewProductControllerComponent { viewFactoryMap = Map(Currency.Coins, Currency.Keys), viewRoot = goods },
            new GoodsViewProductControllerComponentExtended { goodsViews = [new(Map(Currency.Keys), keys)] },
            new InAppPriceViewProductControllerComponent { viewFactoryMap = Map(Currency.Gems), viewRoot = cost },
        });
        Assert.Equal("x0", amount.Text);
        controller.Product = Made([(Currency.Keys, 1)], [(Currency.Gems, 2)]);
        controller.Product = Made([(Ticket, -5), (Currency.Coins, 80), (Currency.Keys, 3)], [(Currency.Gems, 7)]);
        Assert.Equal(("x80", "7", "80 3", "3", "-7"), (amount.Text, price.Text, Counts(goods), Counts(keys), Counts(cost)));

        static string Counts(SceneObject root) =>
            string.Join(' ', root.AllBelow<ResourceView>(false).Select(static view => view.ResourceCount));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void A_reward_object_takes_the_layout_that_fits_and_frees_the_screen_when_it_has_flown(int rewards, bool fits)
    {
        var (pair, hidden) = (new PopupRewardViewsContainer { items = [new("Left"), new("Right")] }, 0);
        var shown = new PopupRewardObject { resourceViewFactoryMap = Map(Currency.Keys), containers = [pair], previewParent = new("New") };
        _shop.Game.Add(new SceneObject("Reward") { shown.previewParent, new SceneObject("Pair") { pair, pair.items }, shown });
        shown.SetUpProductView(Made([(Currency.Keys, 1), (Currency.Keys, 2)]));
        shown.SetUpProductView(Made([.. Enumerable.Repeat((Currency.Keys, 5L), rewards)]));
        shown.Show(() => hidden++);
        Assert.Equal((fits, fits ? 2 : 0, fits ? 0 : 1), (pair.Object.Active, pair.Size, hidden));
        shown.GiveRewardAnimation();
        _shop.Until(() => shown.IsDestroyed);
        Assert.Equal((1, false), (hidden, IsLocked));
    }

    [Theory]
    [InlineData("$4.99", 0.5f, "Was 9.98$, you save 4.99$")]
    [InlineData("12 USD", 0.25f, "Was 16 USD, you save 4 USD")]
    [InlineData("4,99 €", 0.5f, "Was 9,98 €, you save 4,99 €")]
    [InlineData("$0.99", 0.5f, "Was 1.98$, you save 0.99$")]
    [InlineData("1.299,50 kr.", 0.5f, "Was 2599 kr., you save 1299,5 kr.")]
    [InlineData("1 290 руб.", 0.5f, "Was 2580 руб., you save 1290 руб.")]
    [InlineData("¥1,200", 0.8f, "Was 6000¥, you save 4800¥")]
    [InlineData("Rp 15.000", 0.5f, "Was 30000Rp , you save 15000Rp ")]
    [InlineData("KD 0.300", 0.5f, "Was 0.6KD , you save 0.3KD ")]
    [InlineData("Free", 0.5f, "")]
    [InlineData("$4.99", 1, "")]
    public void A_sale_tells_the_old_price_once_the_store_has_told_the_new_one(string price, float sale, string text)
    {
        var (now, before) = (new Label(), new Label());
        if (sale >= 1) _shop.Game.Expect("Sale should be smaller");
        var view = new RealPriceViewProductCotrollerComponentWithSale { priceLabel = now, saleLabel = before, sale = sale };
        _shop.Game.Add(new SceneObject("Button") { new RealCurrencyProductController(), view });
        Assert.Equal("Loading…", now.Text);
        view.UpdateRealPriceView(price);
        view.UpdateRealPriceView(price);
        Assert.Equal((price, text), (now.Text, before.Text));
        Assert.Single(_shop.All(BillingManager.Events.ProductShow.name), shown => shown.Sender == view);
    }

    static ProductModel Made((string, long)[]? gives = null, (string, long)[]? costs = null)
    {
        return new(-1, "made") { modifications = Changes(gives, 1), inGameCurrencyModifications = Changes(costs, -1) };

        static List<UDModification> Changes((string Code, long Amount)[]? all, int sign) =>
        [
            .. from one in all ?? []
               select UDModification.createUDModification(typeof(ResourceModel), one.Code, "count", null, sign * one.Amount),
        ];
    }

    static ResourceViewFactoryMap Map(params string[] codes) =>
        new() { _resourceViewFactories = [.. codes.Select(static code => new BareViews { ResourceName = code })] };

    sealed class ScriptedAds : DisabledAdsProvider
    {
        public Action<AdShowResult>? Answer { get; private set; }

        public override bool IsRewardedAdsReady(string location) => true;

        public override void ShowRewardedAds(string location, Action<AdShowResult>? callback) => Answer = callback;
    }

    sealed class BareViews : ResourceViewFactory
    {
        public override ResourceView CreateResourceView(string resourceName, SceneObject? parent, int value, Color? labelColor)
        {
            var view = new ResourceView { ResourceCount = value };
            parent!.Add(new SceneObject(resourceName) { view });
            return view;
        }
    }
}
