using Spindrift.Lobby;
using Spindrift.PlayerData;
using Spindrift.Shop;
using static Spindrift.Tests.LobbyShop;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class OfferTests
{
    static ILevelScenarioEvents Runs => Resolver.Need<ILevelScenarioEvents>();

    static UpgradeOfferTracker Tracker => Resolver.Need<UpgradeOfferTracker>();

    [Theory]
    [InlineData("US$4.99", 0.9f, "US$49.99")]
    [InlineData("₹399", 0.9f, "₹3990")]
    [InlineData("1\u202F234,50 €", 0.9f, "12344,99 €")]
    [InlineData("1,299", 0.9f, "12990")]
    [InlineData("10", 0.5f, "20")]
    [InlineData("2.5 kr.", 0.5f, "4.9 kr.")]
    [InlineData("…", 0.5f, null)]
    [InlineData("$1.99", 1, null)]
    public void The_old_price_is_written_as_the_store_writes_prices(string price, float discount, string? old) =>
        Assert.Equal(old, OldPrice.Make(price, discount));

    [Fact]
    public void Home_sells_a_coin_pack_and_the_counter_tells_of_it()
    {
        using var lobby = new LobbyShop();
        var x3 = Find.All<PushButton>().Single(static button => button.Object.Name == "COIN_X3");
        x3.Click();
        Assert.Contains(Loc.Format("coin_pack_gems", 500), Words(lobby.Await<CoinPackPopup>().Object));
        Assert.True(Resolver.Need<ICoinPackOffer>().IsShown);

        lobby.Pay(ShopProducts.CoinX3);
        lobby.Shop.Until(static () => !Resolver.Need<ICoinPackOffer>().IsShown);
        Assert.Equal((3, 500, false), (BarWindowController.PurchasedCoinMultiplier, Gems, x3.Object.Active));

        var blob = Find.First<CoinInfoBlob>()!;
        blob.Object.Get<Button>()!.Click();
        lobby.Shop.Play(2.8f);
        Assert.Equal((true, Loc.Get("coin_info_x3")), (blob.IsShown, blob.Text));
        lobby.Shop.Play(0.4f);
        Assert.False(blob.IsShown);
    }

    [Fact]
    public void The_upgrade_offer_is_due_after_the_second_loss_and_once_a_launch()
    {
        using var shop = new TestShop();
        Runs.SendLose("1", 0, 0);
        Runs.SendWin("1", 0);
        Runs.SendPrematureExit("2", 0, 0);
        Assert.False(Tracker.ShouldShow);
        Runs.SendLose("2", 0, 0);
        Assert.True(Tracker.ShouldShow);
        Assert.Equal(2, shop.All(LoseScenarioEvents.Lose.name).Length);
        Tracker.MarkShown();
        Runs.SendLose("2", 0, 0);
        Assert.False(Tracker.ShouldShow);
    }

    [Fact]
    public void A_launch_after_a_lost_run_opens_with_the_offer_until_it_is_bought()
    {
        var files = new MemoryStorage();
        using (new TestShop(files)) Runs.SendLose("1", 0, 0);
        using (var lobby = new LobbyShop(files))
        {
            Uninvited.Welcome();
            Assert.Subset(Words(lobby.Await<UpgradeOfferPopup>().Object).ToHashSet(), new HashSet<string> { "+200", "$3.99", "50%" });
            lobby.Pay(ShopProducts.UpgradeOffer);
            lobby.Shop.Until(static () => !IsOpen<UpgradeOfferPopup>());
            Assert.Equal((200, 100), (Gems, Has(Currency.Keys)));
        }
        using (new TestShop(files)) Assert.False(Tracker.ShouldShow);
    }

    [Fact]
    public void Bought_tickets_are_counted_as_they_land_and_then_the_shop_closes()
    {
        using var lobby = new LobbyShop();
        var (mode, told) = (TicketMode.Of(TicketShopKind.Duel), new List<string>());
        (mode.Bought, mode.Restocked) = ((product, amount, price) => told.Add($"{product} {amount} {price}"), () => told.Add("closed"));
        mode.Ad = null;     // only packs, so that they keep their places
        Give(Currency.Gems, 200);
        TicketShopPopup.Show(TicketShopKind.Infinite);
        TicketShopPopup.Show(TicketShopKind.Duel);
        var shop = lobby.Await<TicketShopPopup>();

        shop.Offers[2].Object.Get<Button>()!.Click();
        lobby.Shop.Until(static () => Has("duelTicket") > 0);
        shop.Offers[0].buyButton.Click();
        List<long> shown = [];
        lobby.Shop.Until(() =>
        {
            shown.Add(shop.ShownBalance);
            return !shop.isVisible;
        });
        Assert.Equal([0, 1, 2, 4, 5, 6, 7, 8, 10, 11, 12], shown.Distinct());
        Assert.Equal(["duel_tickets_12 12 120", "closed"], told);
        Assert.Equal((80, 12), (Gems, Has("duelTicket")));
    }

    [Fact]
    public void The_ticket_for_an_ad_can_be_tried_again_after_a_failure_and_then_waits_for_tomorrow()
    {
        using var lobby = new LobbyShop();
        var ad = new TicketAd();
        TicketMode.Of(TicketShopKind.TimeAttack).Ad = ad;
        TicketShopPopup.Show(TicketShopKind.TimeAttack);
        var (offer, asked) = (lobby.Await<TicketShopPopup>().Offers[0], ad.Asked);
        for (var end = Time.UnscaledNow + 1; Time.UnscaledNow < end;) lobby.Shop.Step();
        Assert.InRange(ad.Asked - asked, 1, 3);
        foreach (var isWatched in (bool[])[false, true])
        {
            Assert.True(offer.buyButton.Interactable);
            offer.buyButton.Click();
            lobby.Shop.Step();
            Assert.False(offer.buyButton.Interactable);
            ad.IsOffered = !isWatched;
            ad.Done!(isWatched);
            lobby.Shop.Step();
        }
        Assert.Contains("Again in 02:00:05", Words(offer.Object));
        lobby.Shop.Until(static () => !IsOpen<TicketShopPopup>());
    }

    [Fact]
    public void Without_the_gems_the_player_is_shown_other_ways()
    {
        using var lobby = new LobbyShop();
        List<TicketAccessPopup.Destination> opened = [];
        foreach (var place in Enum.GetValues<TicketAccessPopup.Destination>().SkipLast(1))
            TicketAccessPopup.AddDestination(place, () => place != TicketAccessPopup.Destination.Infinite, () => opened.Add(place));
        TicketMode.Of(TicketShopKind.TimeAttack).Ad = null;
        TicketShopPopup.Show(TicketShopKind.TimeAttack);
        var shop = lobby.Await<TicketShopPopup>();

        shop.Offers[0].buyButton.Click();
        lobby.Await<TicketAccessPopup>();
        lobby.Pay(ShopProducts.GemPacks[1]);
        Assert.False(Find.First<TicketAccessPopup>()!.IsHiding);        // the gems are still flying
        lobby.Shop.Until(static () => !IsOpen<TicketAccessPopup>());
        Assert.Equal((280, 0, true), (Gems, Has("taTicket"), shop.isVisible));

        TicketAccessPopup.Show(TicketShopKind.TimeAttack);
        var rows = lobby.Await<TicketAccessPopup>().Object.AllBelow<RowFace>(inactive: false);
        Assert.Equal(["Duel", "Dungeon", "Quests"], rows.Select(static row => row.Object.Name));
        rows[1].Object.GetBelow<PushButton>(inactive: false)!.Click();
        lobby.Shop.Play(0.5f);
        Assert.Equal([TicketAccessPopup.Destination.Dungeon], opened);
        Assert.False(IsOpen<TicketShopPopup>() || IsOpen<TicketAccessPopup>());
    }

    [Theory]
    [InlineData(1, "BuyGolds/bc_BuyGoldsPopupSale", 7)]
    [InlineData(4, "BuyGolds/bc_BuyGoldsPopup", 6)]
    public void The_shop_of_gems_has_more_in_the_first_days(int days, string name, int products)
    {
        using var lobby = new LobbyShop();
        Resolver.Need<IUserProfileController>().UserProfile.AppInstallDate = DateTimeProvider.Now.AddDays(-days);
        var controller = CurrencyPopupController.Instance!;
        controller.Init("", "", "", "");
        Assert.Equal(name, controller.GetActiveGoldsPopupName());

        Popup? popup = null;
        controller.OpenGoldsPopup(opened => popup = opened, analyticsContext: "test");
        lobby.Shop.Until(() => popup is { IsOn: true });
        var sales = popup!.Object.AllBelow<PurchaseButton>(inactive: false);
        Assert.Equal(Enumerable.Repeat("test", products), sales.Select(static sale => sale.Placement));

        controller.Init("All");
        Assert.Equal(("All", "All"), (controller.GetActiveGoldsPopupName(), controller.GetActiveCoinsPopupName()));
    }

    [Fact]
    public void A_shop_of_gems_without_a_store_is_reported()
    {
        using var shop = new TestShop();
        Services.Add<IPurchasingGate>(new NoStore());
        string? aborted = null;
        CurrencyPopupController.Instance!.OpenGoldsPopup(popupAbortAction: reason => aborted = reason);
        Assert.Equal("away", aborted);
        Assert.Single(shop.All(CurrencyPopupController.Events.ShopNotOpened.name));
    }

    sealed class NoStore : IPurchasingGate
    {
        public PurchasingAvailability IsPurchasingAvailable => new("away");

        public string CurrentStoreName => "house";
    }

    sealed class TicketAd : ITicketAd
    {
        public Action<bool>? Done;

        public bool IsOffered { get; set; } = true;

        public int Asked { get; private set; }

        public bool CanWatch => ++Asked > 0 && IsOffered;

        public int Tickets => 2;

        public TimeSpan TimeToReset => new(2, 0, 5);

        public void Watch(SceneObject initiator, Action<bool> done) => Done = done;
    }
}
