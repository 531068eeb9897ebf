using Spindrift.Ads;
using Spindrift.Modes;
using Spindrift.PlayerData;

namespace Spindrift.Shop;

/// <summary>Gallery scenes: products sold for money, permanently, for gems and for an ad, and discounted prices.</summary>
static class ShopScenes
{
    static readonly string[] s_counted = [Currency.Coins, Currency.Gems, Currency.Keys, ModeTickets.Duel];

    internal static IEnumerable<(string, Func<SceneObject>)> All =>
    [
        ("purchases", static () => Purchases()),
        ("purchase-in-store", static () => Purchases(pressed: ShopProducts.StarterKit)),
        ("purchase-for-good", static () => Purchases(pressed: ShopProducts.CoinX3)),
        ("purchase-paid", static () => Purchases(pressed: ShopProducts.CoinX3, inStore: "Paid")),
        ("purchase-refused", static () => Purchases(pressed: ShopProducts.CoinX3, inStore: "Refused")),
        ("sale-prices", Prices),
    ];

    /// <param name="inStore">Name of the button to press in the store's window.</param>
    static SceneObject Purchases(string? pressed = null, string? inStore = null)
    {
        var shelf = GalleryStage.Showing(
            new Row { Spacing = 24 }.In(Box.From(40, 34, 68),
                [.. s_counted.Select(static code => UITrackingResourceView.Pill(code, 0, 0))]),
            Fonts.Display(130).Lifted().Says("Purchases").At(90, 150, 900, 160),
            new Grid { Columns = 2, Cell = new(0, 400), Spacing = new(30, 40) }.At(50, 350, 980, 1280,
                Sold(ShopProducts.GemPacks[2], "For money"),
                Sold(ShopProducts.StarterKit, "Several things"),
                Sold(ShopProducts.CoinX3, "For good"),
                Sold(ShopProducts.DuelTickets[1], "For gems"),
                ForAnAd(),
                OfParts()),
            new PushButton { Tones = Tones.Neutral, Icon = "restore", TextSize = 44, Clicked = RestoreRow.Press }
                .At(190, 1690, 700, 124).Key(RestoreRow.Key));
        return GalleryStage.Opening(shelf, () => CoroutineRunner.Instance!.Run(Press()));

        IEnumerator Press()
        {
            if (pressed is null) yield break;
            yield return Wait.Until(static () => Resolver.Need<BillingManager>().IsPurchasingAvailable);
            shelf.AllBelow<PurchaseButton>(inactive: false).Find(button => button.ProductName == pressed)!.Buy();
            yield return Wait.RealSeconds(1);
            Find.All<PushButton>().FirstOrDefault(button => button.Object.Name == inStore)?.Click();
        }
    }

    static SceneObject Sold(string product, string caption) =>
        Tile(caption, Chips(product), new PushButton { TextSize = 56 }, new PurchaseButton { ProductName = product });

    static SceneObject ForAnAd()
    {
        const string Gift = "vip_monthly_daily";
        var controller = new AdsProductController { defaultProductName = Gift, location = AdPlacements.Revive };
        var button = new PushButton("Free", controller.TryPurchseProduct) { Tones = Tones.Ad, Icon = Icons.Ad };
        controller.Follow(() => button.ShowAd(controller.IsPurchaseAvailable())).Value(controller.IsPurchaseAvailable);
        return Tile("For an ad", Chips(Gift), button, controller, new ToDestinationTweenProductControllerComponent());
    }

    /// <summary>The behaviour of a <see cref="PurchaseButton"/>, built from a controller and its components.</summary>
    static SceneObject OfParts()
    {
        var controller = new RealCurrencyProductController { defaultProductName = "kit_pack_1", availableMultiplePurchase = true };
        var (button, amount) = (new PushButton { Tones = Tones.Buy, TextSize = 56, Clicked = controller.TryPurchseProduct }, Amount());
        return Tile("Of parts", [new Icon(Icons.Key).In(Box.Of(120, 120)), amount.In(Box.Fit())], button, controller,
            new SimpleProductViewComponent { text = amount },
            new RealPriceViewProductCotrollerComponent { priceLabel = button },
            new TimeoutProductControllerComponent { times = 60 },
            new PopupOnFailProductControllerComponent(),
            new Meta.StoreKeysFlight());
    }

    static Label Amount(string text = "") => Fonts.Number(76, Palette.White).Lifted().Says(text);

    /// <summary>The contents of a product. A single item has its amount; several show only their icons.</summary>
    static SceneObject[] Chips(string product)
    {
        var goods = Products.Named(product)!.Amounts();
        var icons = goods.Keys.Select(static code => new Icon(CurrencyIcons.Of(code)).In(Box.Of(120, 120)));
        return goods.Count > 1 ? [.. icons] : [.. icons, Amount($"{goods.Values.Single()}").In(Box.Fit())];
    }

    static SceneObject Tile(string caption, SceneObject[] goods, PushButton button, params Component[] selling) =>
        new TileFace().In(Box.Fill(),
            Fonts.Label(36, Palette.Foam).Says(caption).At(20, 26, 435, 50),
            new Row { Spacing = 14 }.At(20, 90, 435, 140, goods),
            selling.Aggregate(button.At(34, 252, 407, 120), Placing.With));

    static SceneObject Prices() => GalleryStage.Opening(GalleryStage.Showing(
        Fonts.Display(130).Lifted().Says("Sale").At(90, 150, 900, 160),
        new Column { Spacing = 44 }.At(90, 400, 900, 1300,
            Offer(ShopProducts.CoinX2, 0.5f, tellsSaving: false),
            Offer(ShopProducts.GemPacks[2], 0.5f, tellsSaving: true),
            Offer(ShopProducts.KeyPacks[1], 0.25f, tellsSaving: false),
            Offer(ShopProducts.UpgradeOffer, 0.8f, tellsSaving: true))), static () => { });

    static SceneObject Offer(string product, float sale, bool tellsSaving)
    {
        var controller = new RealCurrencyProductController { defaultProductName = product, availableMultiplePurchase = true };
        var button = new PushButton { Tones = Tones.Buy, TextSize = 52, Clicked = controller.TryPurchseProduct };
        var before = (tellsSaving ? Fonts.Body(32, Palette.Foam) : Fonts.Number(58, Palette.White)).Says();
        RealPriceViewProductCotrollerComponent view = tellsSaving
            ? new RealPriceViewProductCotrollerComponentWithSale { saleLabel = before, sale = sale }
            : new RealPriceViewProductControllerComponentWithSaleDivided { oldPriceLabel = before, sale = sale };
        view.priceLabel = button;
        var (old, tag) = (before.In(Box.Fit()), new TileFace { Paint = Tones.Damage.Paint(), Radius = 18, Foot = 6 }.At(-18, -22, 170, 76));
        if (!tellsSaving) old.Add(new Image { Color = Palette.Coral }.In(Box.Across(5)));
        tag.Add(Fonts.Number(52, Palette.White).OnCoral().Says(Numbers.Percent(MathF.Round(sale * 100))).In(Box.Fill()));
        tag.Angle = 6;
        var goods = new Icon(Products.Named(product)!.image!).At(70, 60, 170, 170);
        controller.OnPurchaseCompleteActions.Add(() => Swell.Play(goods));
        return new TileFace().In(Box.Of(900, 280), goods, new SceneObject("Before", Box.At(400, 30, 480, 70)) { old },
            button.At(460, 112, 360, 120), tag).With(controller).With(view);
    }
}
