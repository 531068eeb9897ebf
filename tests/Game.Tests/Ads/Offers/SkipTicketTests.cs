/*
 * Checks how skip tickets stand in for rewarded ads, from the button that shows one to the popup
 * that offers more. Begin starts a game with a given balance and a RewardedManager, and Button
 * adds a push button run by a RewardedButton. The tests then step the game and compare three
 * things: the ticket balance, the ad history and the rewards paid. Some do so on each frame,
 * because a ticket flies before its reward arrives and the books must balance throughout.
 */
using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.Dormant;
using Spindrift.Shop;
using Spindrift.Tools;
using static Spindrift.Tests.AdsGame;

namespace Spindrift.Tests;

public sealed class SkipTicketTests
{
    static long Tickets => TestShop.Has(RemoveAdsHandler.Tickets);

    static RemoveAdsHandler Handler => Resolver.Need<RemoveAdsHandler>();

    /// <summary>
    /// The last two numbers are tickets left and ads seen. A revive with 2 tickets leaves 1 and
    /// shows no ad; store_gem keeps both tickets and shows an ad. The refresh_deck row has no
    /// loaded ad and still works on its ticket.
    /// </summary>
    [Theory]
    [InlineData("revive", 2, true, Icons.Skipit, 1, 0)]
    [InlineData("refresh_deck", 1, false, Icons.Skipit, 0, 0)]
    [InlineData("obtain_deck", 1, true, Icons.Skipit, 0, 0)]
    [InlineData("legendary_bonus_card", 1, true, Icons.Skipit, 0, 0)]
    [InlineData("double_reward", 1, true, Icons.Skipit, 0, 0)]
    [InlineData("revive", 0, true, Icons.Ad, 0, 1)]
    [InlineData("store_gem", 2, true, Icons.Ad, 2, 1)]
    public void A_button_takes_what_it_shows_and_pays_once(string place, int tickets, bool hasAd, string icon, int left, int adsSeen)
    {
        using var ads = Begin(tickets);
        ads.Provider.HasFill = hasAd;
        var paid = 0;
        var button = Button(ads, place, () => paid++);
        Assert.Equal((icon, true), (button.Icon, button.Interactable));
        // Stopped game time must not hold up the flight or the ad, since a reward may be asked for
        // while the game is paused.
        Time.Scale = 0;
        button.Click();
        // The second click falls in the same frame and must neither take another ticket nor pay
        // again.
        button.Click();
        ads.Game.Play(3);
        Assert.Equal((1, left, adsSeen), (paid, Tickets, History.Count));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void No_frame_ends_with_the_ticket_gone_and_its_reward_still_to_come(bool goesInFlight, int expected)
    {
        using var ads = Begin(1);
        var paid = 0;
        var button = Button(ads, AdPlacements.DoubleChests, () => paid++);
        button.Click();
        for (var frame = 0; frame < 180; frame++)
        {
            // Destroying the button in mid-flight must leave the ticket in the balance, which is
            // why this row expects no payment.
            if (goesInFlight && frame == 10) button.Object.Destroy();
            ads.Game.Step();
            // The sum is 1 + 0 before the exchange and 0 + 1 after it. A frame with 0 + 0 would be
            // a lost ticket, one with 1 + 1 a free reward.
            Assert.Equal(1, Tickets + paid);
        }
        Assert.Equal(expected, paid);
    }

    [Fact]
    public void No_frame_ends_with_the_ad_recorded_and_its_reward_still_to_come()
    {
        using var ads = Begin(0);
        var paid = 0;
        Button(ads, AdPlacements.DoubleChests, () => paid++).Click();
        for (var frame = 0; frame < 300; frame++)
        {
            ads.Game.Step();
            // Both go from 0 to 1 within the same step, so a game closed between two frames can't
            // have an ad on record without its reward.
            Assert.Equal(History.Count, paid);
        }
        Assert.Equal(1, paid);
    }

    [Fact]
    public void Nothing_else_can_be_chosen_while_a_ticket_flies()
    {
        using var ads = Begin(1);
        var (presses, hand) = (0, new Hand(() => ads.Game.Step()));
        var other = ads.Game.Add(new SceneObject("Window", Box.Fill())
        {
            new Canvas(), new PushButton { Clicked = () => presses++ }.In(Box.Of(300, 100)),
        });
        Button(ads, AdPlacements.RefreshCards, static () => { }).Click();
        // The first tap comes during the flight and must not count. The second, after the flight,
        // proves that the tap does hit the other button.
        foreach (var expected in new[] { 0, 1 })
        {
            hand.Tap(other.Box!.OnScreen.Centre);
            ads.Game.Play(2);
            Assert.Equal(expected, presses);
        }
    }

    [Fact]
    public void A_button_that_is_gone_waits_for_no_ad_any_more()
    {
        using var ads = Begin(0);
        ads.Provider.HasFill = false;
        var gone = Button(ads, AdPlacements.StoreGems, static () => { });
        // The button goes before any frame has run, while both still wait with the clock icon.
        // Only the living one may change when the fill returns.
        gone.Object.Destroy();
        var there = Button(ads, AdPlacements.StoreGems, static () => { });
        ads.Game.Step(2);
        ads.Provider.HasFill = true;
        Manager.CheckReadiness();
        ads.Game.Step(3);
        Assert.Equal((Icons.Clock, Icons.Ad), (gone.Icon, there.Icon));
    }

    [Fact]
    public void Buttons_follow_the_tickets_as_they_come_and_go()
    {
        using var ads = Begin(0);
        // Without fill, the tickets alone decide what the two buttons show.
        ads.Provider.HasFill = false;
        PushButton one = Button(ads, "refresh_deck", static () => { }), other = Button(ads, "obtain_deck", static () => { });
        Assert.Equal((Icons.Clock, false), (other.Icon, other.Interactable));
        TestShop.Give(RemoveAdsHandler.Tickets, 1);
        ads.Game.Step(2);
        Assert.Equal((Icons.Skipit, true), (other.Icon, other.Interactable));
        one.Click();
        ads.Game.Play(0.4f);
        // Looks in while the ticket is still on its way: its icon hangs below the flight layer,
        // not below the button.
        Assert.NotEmpty(FlightLayer.Object.AllBelow<Icon>(false));
        ads.Game.Play(2);
        // The one ticket went to the first button, yet the other has to fall back to the clock as
        // well, because they share the balance.
        Assert.Equal((Icons.Clock, Icons.Clock, false), (one.Icon, other.Icon, other.Interactable));
    }

    /// <summary>
    /// The price is 3 and the player has 2. Buying none ends in NoAd with both kept; buying 5 makes
    /// 7, and paying 3 leaves 4 without an ad.
    /// </summary>
    [Theory]
    [InlineData(0, AdsResult.NoAd, 2)]
    [InlineData(5, AdsResult.Finished, 4)]
    public void Who_is_short_of_the_price_is_offered_tickets_first(int bought, AdsResult expected, int left)
    {
        using var ads = Begin(2);
        Handler.RegisterPriceProvider(new Three());
        var watch = Ad().Watch(addVisitModel: true, null);
        CoroutineRunner.ImmortalInstance!.Run(watch);
        // The watch is held open while the popup is up, so tickets given before it closes still
        // count for this request.
        ads.Game.Until(static () => Find.First<RemoveAdsPopup>() != null);
        ads.Game.Play(1);
        TestShop.Give(RemoveAdsHandler.Tickets, bought);
        Find.First<RemoveAdsPopup>()!.onCloseButton();
        ads.Game.Until(() => watch.isFinished);
        Assert.Equal((expected, left, 0), (watch.Result!.result, Tickets, History.Count));
        Handler.UnregisterPriceProvider();
        // In the row that ends with 2 tickets a price of 3 would still refuse, so this shows that
        // the provider's price is gone.
        Assert.True(Handler.CanRemoveAds);
    }

    [Fact]
    public void The_offer_comes_once_a_launch_and_its_gift_once_for_good()
    {
        var files = new MemoryStorage();
        // Each pass is a new launch on the same storage. The first receives one gift ticket, the
        // second none.
        foreach (var gift in new[] { 1, 0 })
        {
            using var ads = new AdsGame(devices: new Devices { Storage = files }, hasOffers: true).Begun();
            var offer = Resolver.Need<RemoveAdsOpenPopupAfterRewarded>();
            ads.Watch("gift");
            Assert.Equal(gift == 0, offer.IsDue);       // not for a newcomer
            while (AdAudience.Levels.GetUserLevel() < 4) WinLevel();
            Assert.True(offer.IsDue);
            Assert.Equal(gift == 0, Resolver.Need<ISkipitBalanceGate>().HasShownOfferThisCycle);     // a bonus card repeats it for nobody
            offer.Open(static () => { });
            ads.Game.Until(static () => Find.First<RemoveAdsPopup>() != null);
            ads.Game.Play(1);
            // The gift must not set the mark that a ticket was bought.
            Assert.Equal((gift, false), (Tickets, PersistentPrefsManager.Instance!.HasKey("ticketWasBought")));
            ads.Watch();
            // In the first launch this watch spends the gift. In both, the offer is no longer due
            // once it has been opened.
            Assert.Equal((0, false), (Tickets, offer.IsDue));
        }
    }

    [Fact]
    public void The_tutorial_gives_the_first_skip_for_nothing()
    {
        using var ads = Begin(0);
        var (tutorial, shop) = (new RemoveAdsTutorial(), Resolver.Need<Shop.ImmortalInAppProductController>());
        ads.Game.Add(new SceneObject("Tutorial") { tutorial });
        Assert.True(tutorial.CanRemoveAds);
        var first = tutorial.TryRemoveAsync(shop, Handler.GetProductModel());
        // The removal finishes only after its popup is closed, so it runs beside the test, which
        // has to close the popup itself.
        CoroutineRunner.ImmortalInstance!.Run(first);
        ads.Game.Until(static () => PopupManager.Instance!.ActivePopup != null);
        ads.Game.Play(1);
        PopupManager.Instance!.ActivePopup!.onCloseButton();
        ads.Game.Until(() => first.isFinished);
        // The skip succeeds with a balance of 0, and the tutorial has no second one to give.
        Assert.Equal((true, false), (first.Result, tutorial.CanRemoveAds));
    }

    [Fact]
    public void A_button_with_looks_of_its_own_tells_of_a_skip_as_of_an_ad()
    {
        using var ads = Begin(1);
        var (push, button, badge) = (new PushButton(), new AdButton(), new SceneObject("Badge"));
        ads.Game.Add(push.At(0, 0, 300, 100, badge).With(new AwaitableButtonLocker { uiElement = push }).With(button)
            .With(new IdleSkipItAbleAdView { skipitAble = { onObjects = [badge] } }));
        List<(AdsResult, int)> told = [];
        // Noting the history's length at the moment of telling shows whether the ad was already
        // recorded when listeners heard.
        button.WatchEvent += (_, result) => told.Add((result, History.Count));
        button.Init(Place);
        // The first pass uses up the only ticket, so the second finds the badge off and goes
        // through a real ad.
        foreach (var hasTicket in new[] { true, false })
        {
            ads.Game.Step(2);
            Assert.Equal(hasTicket, badge.ActiveSelf);
            button.Watch();
            ads.Game.Play(3);
        }
        // Both ways report Finished; only the history tells them apart, 0 entries after the ticket
        // and 1 after the ad.
        Assert.Equal([(AdsResult.Finished, 0), (AdsResult.Finished, 1)], told);
    }

    [Fact]
    public void A_group_brings_up_the_first_button_with_an_ad_which_shows_one_and_then_stays_off()
    {
        using var ads = Begin(0);
        RewardedAdButton[] buttons =
            [new() { validator = new() }, new() { validator = Validator("gift") }, new() { validator = Validator() }];
        buttons[0].validator!.validators.Add(new UsageCountInSessionAdsValidator());
        var pushes = buttons.Select(button => ads.Game.Add(new PushButton().At(0, 0, 300, 100).With(button)).Get<PushButton>()!).ToList();
        ads.Game.Add(new SceneObject("Group") { buttons[0].validator!, new RewardedAdButtonGroup { buttons = buttons } });
        ads.Game.Play(0.2f);
        // The third button was not brought up, so its click must do nothing. The second button is
        // clicked twice but may show only one ad.
        foreach (var push in new[] { pushes[2], pushes[1], pushes[1] }) push.Click();
        ads.Game.Play(3);
        Assert.Equal(("gift", false, false), (Assert.Single(History).location, pushes[0].Interactable, pushes[1].Interactable));
        // Switching the object off and on again is what makes the used button ready once more.
        pushes[1].Object.ActiveSelf = false;
        pushes[1].Object.ActiveSelf = true;
        Assert.True(pushes[1].Interactable);
    }

    static AdsGame Begin(int tickets)
    {
        // Tickets are given only once the game has begun.
        var ads = new AdsGame(hasOffers: true).Begun();
        TestShop.Give(RemoveAdsHandler.Tickets, tickets);
        ads.Game.Add(new SceneObject("Ads") { new RewardedManager() });
        return ads;
    }

    static PushButton Button(AdsGame ads, string place, Action reward)
    {
        var button = new PushButton();
        var ad = new RewardedButton(button, place, reward);
        ads.Game.Add(button.At(0, 0, 300, 100));
        ad.Offer(true);
        return button;
    }

    sealed class Three : ISkipAdPriceProvider
    {
        /// <summary>
        /// The price is constant, so the accessors are empty and no subscriber is kept.
        /// </summary>
        public event Action<int>? OnSkipitPriceChanged { add { } remove { } }

        public int Price => 3;
    }
}
