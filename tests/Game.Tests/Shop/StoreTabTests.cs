using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.PlayerData;
using Spindrift.Shop;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class StoreTabTests
{
    static BarStore Store => Find.First<BarStore>()!;

    static string[] Specials => [.. Store.Object.AllBelow<BarStoreSpecialCard>(inactive: false).Select(static card => card.Object.Name)];

    static string Lit =>
        Store.Object.FindBelow("Head")!.AllBelow<PushButton>(false).Single(static b => b.Tones == Tones.Second).Object.Name;

    [Fact]
    public void Every_pack_gives_what_its_tile_shows()
    {
        using var lobby = Open();
        foreach (var product in (string[])[.. ShopProducts.GemPacks, .. ShopProducts.SkipTicketPacks])
        {
            var code = ShopProducts.GemPacks.Contains(product) ? Currency.Gems : "adsTicket";
            var before = Has(code);
            lobby.Pay(product);
            Assert.Contains($"{Has(code) - before}", LobbyShop.Words(Store.Object.FindBelow(product)!));
            lobby.Shop.Play(0.4f);
        }
    }

    [Fact]
    public void What_is_bought_for_good_leaves_the_shelf_and_stays_away()
    {
        var files = new MemoryStorage();
        using (var lobby = Open(files))
        {
            lobby.Pay(ShopProducts.CoinX2, "Refused");
            lobby.Shop.Play(1);
            Assert.Equal(5, Specials.Length);

            lobby.Pay(ShopProducts.CoinX2);
            lobby.Shop.Play(1);
            Assert.Equal(["COIN_X3", "REMOVE_ADS", "GEM_CHEST", "SKIN_CHEST"], Specials);
            Assert.Equal((2, 150), (BarWindowController.PurchasedCoinMultiplier, Gems));

            Buy(ShopProducts.VipAdFree);
            lobby.Shop.Press("Paid");
            lobby.Shop.Until(static () => Owns(ShopProducts.VipAdFree));
            lobby.Shop.Play(1);
            Assert.Equal(["COIN_X3", "GEM_CHEST", "SKIN_CHEST"], Specials);
        }
        using (Open(files)) Assert.Equal(["COIN_X3", "GEM_CHEST", "SKIN_CHEST"], Specials);
    }

    [Fact]
    public void The_free_gems_wait_for_an_ad_and_are_paid_only_for_one_that_was_watched()
    {
        using var lobby = new LobbyShop { IsAdReady = false };
        BarController.Instance!.PressBar_Store();
        var button = Card(StoreSpecialType.GEM_CHEST);
        Assert.False(button.Interactable);
        lobby.IsAdReady = true;
        Assert.True(button.Interactable);

        button.Click();
        lobby.Ad.Fail();
        Assert.Equal((0, true), (Gems, button.Interactable));
        button.Click();
        lobby.Ad.Complete();
        Assert.Equal(("store_gem", 5), (lobby.Ad.Placement, Gems));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_chest_pays_also_when_the_store_was_left_during_the_ad(bool isLeft)
    {
        using var lobby = Open();
        var coins = Has(Currency.Coins);
        Card(StoreSpecialType.SKIN_CHEST).Click();
        if (isLeft) BarController.Instance!.PressBar_MainMenu();
        lobby.Ad.Complete();
        Assert.True(Has(Currency.Coins) > coins);
        Assert.Equal(!isLeft, Find.All<ChestGroupPrizeView>().Any(static view => view.IsShowing));
    }

    [Fact]
    public void Others_send_the_player_to_a_section_and_the_buttons_follow_the_list()
    {
        using var lobby = new LobbyShop();
        BarController.Instance!.OpenStoreGems();
        lobby.Shop.Play(1);
        var list = Store.StoreList;
        Assert.Equal(40, (list.Object.Box!.OnScreen.Top - Store.Object.FindBelow("gemsMenu")!.Box!.OnScreen.Top) / Screen.Scale, 0);
        Assert.Equal("gems", Lit);
        Assert.NotNull(Store.Object.FindBelow("dailyMenu")!.GetBelow<LiveOps.DailyPickupView>(inactive: false));

        list.Offset = list.Furthest;
        Assert.Equal("skipits", Lit);
        list.Offset = default;
        Assert.Equal("specials", Lit);
    }

    [Fact]
    public void A_feature_brings_the_daily_section_and_its_mark()
    {
        var daily = new Daily();
        using var lobby = new LobbyShop(prepare: app => app.Connect<IStoreDailySection>(daily).Connect<IDailyPickupAvailability>(daily));
        BarController.Instance!.OpenStoreDaily();
        lobby.Shop.Play(1);
        var badge = Store.Object.FindBelow("daily")!.GetBelow<Badge>(inactive: false)!;
        Assert.Equal(("daily", "!", true), (Lit, badge.Text, Store.StoreList.Shows(Store.Object.FindBelow("Pickup")!)));
        daily.Take();
        Assert.Equal("", badge.Text);

        daily.IsOpen = false;
        lobby.Shop.Step();
        BarController.Instance.OpenStoreDaily();
        lobby.Shop.Play(1);
        Assert.Equal(("specials", false), (Lit, Store.Object.FindBelow("daily")!.Active));
    }

    [Fact]
    public void The_open_store_makes_no_garbage_also_under_the_ticket_shop()
    {
        using var lobby = Open();
        TicketShopPopup.Show(TicketShopKind.Duel);
        lobby.Await<TicketShopPopup>();
        lobby.Shop.Play(3);
        Assert.Equal(0, Garbage.Of(() =>
        {
            for (var frame = 0; frame < 20; frame++) lobby.Shop.Game.Step();
        }));
    }

    static PushButton Card(StoreSpecialType type) =>
        Find.All<BarStoreSpecialCard>().Single(card => card.m_storeSpecialType == type).m_button;

    static LobbyShop Open(IStorage? files = null)
    {
        var lobby = new LobbyShop(files);
        BarController.Instance!.PressBar_Store();
        lobby.Shop.Step();
        return lobby;
    }

    sealed class Daily : IStoreDailySection, IDailyPickupAvailability
    {
        public event Action? Changed;

        public bool IsAvailable { get; private set; } = true;

        public bool IsOpen { get; set; } = true;

        public SceneObject Build() => new("Pickup", Box.Across(400));

        public void Take()
        {
            IsAvailable = false;
            Changed?.Invoke();
        }
    }
}
