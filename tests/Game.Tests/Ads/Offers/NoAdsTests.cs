/*
 * Follows the offer to end ads, the break on leaving a level and the lobby's paid ad through a
 * running game. Views are mostly written straight into the history with Saw, after which the tests
 * press real icons and popups or ask the managers. Several tests turn on state that outlives a
 * moment: storage handed to a second launch, or daily limits that the clock is wound past. Shows
 * is the common way to ask whether a lobby icon is visible.
 */
using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.Lobby;
using Spindrift.PlayerData;
using Spindrift.Shop;
using static Spindrift.Tests.AdsGame;

namespace Spindrift.Tests;

public sealed class NoAdsTests
{
    static NoAdsDataManager Offer => Resolver.Need<NoAdsDataManager>();

    [Fact]
    public void After_a_break_the_lobby_sells_the_end_of_them_and_that_lasts()
    {
        var files = new MemoryStorage();
        // The block closes the first game before the second one opens the same storage.
        using (var shop = new TestShop(files, scene: LobbyContext.Name))
        {
            Uninvited.Welcome();
            shop.Play(2);
            Assert.Equal((false, null), (Shows("no_ads"), PopupManager.Instance!.ActivePopup));
            Saw(Break);
            // The view is recorded before the closed event goes out, so whatever answers the event
            // finds the break in the history.
            Resolver.Need<IGameEventObserverble>().Notify(AdvertisementEvents.Interstitial.Closed);
            shop.Until(static () => Find.First<NoAdsPopup>() != null);
            shop.Play(1);
            Find.First<NoAdsPopup>()!.onCloseButton();
            shop.Play(2);
            Assert.Equal((true, null, 0), (Shows("no_ads"), PopupManager.Instance.ActivePopup, Offer.NoAdsSessions));

            Find.First<NoAdsLobbyIcon>()!.OnButtonClick();
            shop.Press("Paid");
            shop.Until(static () => Offer.IsBought);
            shop.Play(1);
            Assert.False(Shows("no_ads"));
        }
        using var later = new AdsGame(devices: new Devices { Storage = files }, hasOffers: true).Begun();       // without any store
        // The purchase is read back from storage: banners and breaks are off, while the rewarded
        // ad below still runs to its end.
        Assert.Equal((true, false, false), (Offer.IsBought, Manager.ShouldPreloadBannerAds, Manager.IsInterstitialAdAvailable(Break)));
        Assert.Equal(AdsResult.Finished, later.Watch());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_purchase_ends_the_ads_only_where_any_is_to(bool onAny)
    {
        using var shop = new TestShop();
        Resolver.Need<AdvertisementDisableController>().turnOffOnAnyPurchase = onAny;
        TestShop.Buy(ShopProducts.GemPacks[0]);
        shop.Press("Paid");
        // Waiting for the gems proves that the purchase went through. Otherwise the row that
        // expects no change could pass before anything was bought.
        shop.Until(static () => TestShop.Gems >= 80);
        shop.Play(1);
        Assert.Equal(onAny, Offer.IsBought);
    }

    /// <summary>
    /// At level 3 with a seen break, a count of 1 still allows the popup and 2 does not. The last
    /// two rows lack the seen break or the level.
    /// </summary>
    [Theory]
    [InlineData(3, true, 1, true)]
    [InlineData(3, true, 2, false)]
    [InlineData(3, false, -1, false)]
    [InlineData(2, true, -1, false)]
    public void A_later_launch_makes_the_offer_to_who_still_gets_breaks(int level, bool hasSeen, int offers, bool expected)
    {
        using var ads = new AdsGame(hasOffers: true).Begun();
        while (AdAudience.Levels.GetUserLevel() < level) WinLevel();
        if (hasSeen) Saw(Break, 3600, inSession: false);
        Offer.NoAdsSessions = offers;
        Assert.Equal(expected, Offer.CanShowPopup);
    }

    /// <summary>
    /// The numbers are wins, then expected breaks. With evenWin, one win gives none and two give
    /// one; toLobbyBeforeWin gives none even after two.
    /// </summary>
    [Theory]
    [InlineData(""" "toLobbyMode": "default" """, 0, 1)]
    [InlineData(""" "toLobbyMode": "none" """, 2, 0)]
    [InlineData(""" "toLobbyMode": "evenWin" """, 1, 0)]
    [InlineData(""" "toLobbyMode": "evenWin" """, 2, 1)]
    [InlineData(""" "toLobbyBeforeWin": true """, 2, 0)]
    public void The_way_out_of_a_level_has_a_break_as_the_document_says(string keys, int wins, int breaks)
    {
        // Two dollar signs make only doubled braces a placeholder, so the single ones stay part of
        // the JSON.
        using var ads = new AdsGame($$""" "interstitials": { "minLvlForInGame": 1, {{keys}} } """, hasOffers: true).Begun();
        for (var i = 0; i < wins; i++) AdAudience.Profile.LevelModels.Add(new() { IsWin = true, EndTime = DateTimeProvider.Now });
        ads.Await(new CoroutineTask(Resolver.Need<InterstitialAdsSceneTransitionInvoker>().TryShowInterstitialOnIngameExit));
        Assert.Equal(breaks, History.Count);
    }

    [Fact]
    public void The_lobby_pays_coins_for_an_ad_until_the_day_has_had_three()
    {
        using var ads = new AdsGame(hasOffers: true).Begun();
        Assert.False(Ad("lobby_reward").IsAvailable);
        // The break comes first because the location is unavailable without it, as just asserted.
        // Two rewards then leave one of the day's three.
        foreach (var location in new[] { Break, "lobby_reward", "lobby_reward" }) Saw(location);
        Resolver.Need<SceneLoaderManager>().LoadScene(LobbyContext.Name);
        ads.Game.Until(static () => Shows("ad"));
        var coins = TestShop.Has(Currency.Coins);
        Find.First<AdLobbyIcon>()!.OnButtonClick();
        ads.Game.Until(static () => Find.First<ADWatchPopup>() != null);
        ads.Game.Play(1);
        // Single also checks the popup: it throws if there is no active button with the ad icon,
        // or more than one.
        Find.First<ADWatchPopup>()!.Object.AllBelow<PushButton>(false).Single(static button => button.Icon == Icons.Ad).Click();
        ads.Game.Play(4);
        // The third reward pays 300 coins and uses up the day, so both the icon and the popup must
        // be gone.
        Assert.Equal((coins + 300, false, null), (TestShop.Has(Currency.Coins), Shows("ad"), Find.First<ADWatchPopup>()));
    }

    [Fact]
    public void A_vip_needs_no_loaded_ad_for_them_and_finds_no_button_that_pays_nothing_until_the_next_day()
    {
        using var ads = new AdsGame(""" "vipAds": { "limits": { "lobby_reward": 2 } } """, hasOffers: true).Begun();
        // With no fill the provider reports nothing ready, so an icon that shows can only come
        // from the privilege.
        ads.Provider.HasFill = false;
        Manager.CheckReadiness();
        TestShop.Give(PrivilegeProducts.MonthlyToken, 1);
        Resolver.Need<SceneLoaderManager>().LoadScene(LobbyContext.Name);
        ads.Game.Until(static () => Shows("ad"));
        // The limit is set to 2: the first registered reward leaves the icon up and the second
        // takes it away.
        VipRewardLimits.Register("lobby_reward");
        Assert.True(Shows("ad"));
        VipRewardLimits.Register("lobby_reward");
        Assert.False(Shows("ad"));
        Wind(24 * 3600);
        // Winding the clock is not enough here; the game also has to run a little longer than one
        // recheck interval.
        ads.Game.Play(PrivilegesManager.RecheckSeconds + 0.5f);
        Assert.True(Shows("ad"));
    }

    [Fact]
    public void The_three_ads_of_a_day_come_again_at_midnight_in_the_same_lobby()
    {
        using var ads = new AdsGame(hasOffers: true).Begun();
        foreach (var location in new[] { Break, "lobby_reward", "lobby_reward", "lobby_reward" }) Saw(location);
        Resolver.Need<SceneLoaderManager>().LoadScene(LobbyContext.Name);
        // Shows is false for a lobby that is not there yet, so the test waits for the container
        // before it trusts that answer.
        ads.Game.Until(static () => Resolver.Find<LobbyIconContainerManager>() != null);
        ads.Game.Play(2);
        Assert.False(Shows("ad"));
        Wind(24 * 3600);
        ads.Game.Play(1);
        Assert.True(Shows("ad"));
    }

    /// <summary>
    /// A missing container, a missing icon and an inactive object all give false, since null does
    /// not equal true.
    /// </summary>
    static bool Shows(string icon) => Resolver.Find<LobbyIconContainerManager>()?.GetIcon(icon)?.Object.Active == true;
}
