/*
 * Checks that a VIP's rewarded ads pay out without being shown, up to a daily limit for each
 * place, and that the normal ad rules still apply around that. Each test starts an AdsGame, often
 * with a piece of the ads document, and calls BecomeVip where the player should be VIP. Time is
 * moved in two ways: AdsGame.Wind shifts the clock, and playing past RecheckSeconds lets
 * PrivilegesManager notice the new day. Payouts are then read from reward counters, the ad history
 * and VipRewardLimits.
 */
using Spindrift.AdOffers;
using Spindrift.Ads;
using Spindrift.Dormant;
using Spindrift.Shop;

namespace Spindrift.Tests;

/// <summary>Rewarded ads for those who need not watch them.</summary>
public sealed class VipAdTests
{
    const string Place = AdsGame.Place;

    [Fact]
    public void An_owners_button_pays_by_itself_up_to_the_limit_and_again_the_next_day()
    {
        using var ads = new AdsGame(""" "vipAds": { "defaultLimit": 3 } """).Begun();
        var (button, rewards) = (new PushButton(), 0);
        ads.Game.Add(new SceneObject("Ads") { new RewardedManager() });
        ads.Game.Add(new Canvas().In(Box.Fill(), button.In(Box.Of(300, 100))));
        new RewardedButton(button, Place, () => rewards++).Offer(true);
        Assert.NotEqual(Icons.Vip, button.Icon);

        BecomeVip(ads);
        Assert.Equal((Icons.Vip, true), (button.Icon, button.Interactable));
        // Five presses against a limit of three: the last two must pay nothing. The steps between
        // presses let each payout finish.
        for (var press = 0; press < 5; press++)
        {
            button.Click();
            ads.Game.Step(3);
        }
        Assert.Equal((3, Icons.Vip, false), (rewards, button.Icon, button.Interactable));
        // No ad was shown and no watched event was sent, so these payouts do not count as ads. The
        // limit of one place also leaves the other places open.
        Assert.Empty(AdsGame.History);
        Assert.Empty(ads.Heard(GameplayEvents.RewardedAdWatched));
        Assert.False(VipRewardLimits.IsLimited(AdPlacements.StoreGems));

        // One day later the count starts afresh, while the month of the VIP card is still running.
        AdsGame.Wind(24 * 3600);
        ads.Game.Play(PrivilegesManager.RecheckSeconds + 0.1f);
        Assert.True(button.Interactable);

        // Thirty more days end the card, so this press shows a real ad: the fourth reward, but the
        // first entry in the history and the first watched event.
        AdsGame.Wind(30 * 24 * 3600);
        ads.Game.Play(PrivilegesManager.RecheckSeconds + 0.1f);
        button.Click();
        ads.Game.Play(3);
        Assert.Equal((4, 1, 1), (rewards, AdsGame.History.Count, ads.Heard(GameplayEvents.RewardedAdWatched).Count));
    }

    /// <summary>
    /// Without a usable number the limit is 2. A limit for "gift" leaves this place at the default
    /// of 4, while its own entry, "revive", overrides the default even when it is 0.
    /// </summary>
    [Theory]
    [InlineData(null, 2)]
    [InlineData(""" "vipAds": { "defaultLimit": "many" } """, 2)]
    [InlineData(""" "vipAds": { "defaultLimit": 4, "limits": { "gift": 1 } } """, 4)]
    [InlineData(""" "vipAds": { "defaultLimit": 4, "limits": { "revive": 0 } } """, 0)]
    public void The_document_says_how_often_a_place_pays(string? blocks, int limit)
    {
        using var ads = new AdsGame(blocks).Begun();
        // Before the card is bought nobody is limited, not even where the limit is 0.
        Assert.False(VipRewardLimits.IsLimited(Place));
        BecomeVip(ads);
        var ad = VipAd.Wrap(AdsGame.Ad(), null);
        // Wrapping an ad that is already wrapped returns the same object, so one watch cannot be
        // counted twice.
        Assert.Same(ad, VipAd.Wrap(ad, "other"));
        for (var i = 0; i < limit; i++) Assert.True(ad.Watch(true, null).Result!.IsFinished);
        // Past the limit a watch still completes, with an error as its result, and the ad stops
        // being ready. The refused watch is not added to the day's count.
        Assert.Equal(("VIP reward limited", false), (ad.Watch(true, null).Result!.errorDescription, ad.GetReady()));
        Assert.Equal(limit, VipRewardLimits.UsedToday(Place));
    }

    /// <summary>More runs than any place pays by default, at the places that a run limits by itself.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 500)]
    [InlineData(false, 0)]
    public void Neither_a_vip_nor_an_owner_of_tickets_gets_less_than_who_watches(bool isVip, int tickets)
    {
        const int runs = 15;
        using var ads = new AdsGame(hasOffers: true).Begun();
        if (isVip) BecomeVip(ads);
        // 500 tickets are more than the 180 payouts below, so they last to the end. With 0 the
        // player is left to watch ads.
        TestShop.Give(RemoveAdsHandler.Tickets, tickets);
        var manager = Resolver.Need<IRewardedManager>();
        (string Place, int InRun)[] uses =
        [
            (AdPlacements.Revive, 3), (AdPlacements.RefreshCards, 3), (AdPlacements.TakeAllCards, 2), (AdPlacements.BonusCard, 2),
            (AdPlacements.DoubleChests, 1), (RewardedOfferAddLevels.DamagePlacement, 1),
        ];
        // One run asks for 3 + 3 + 2 + 2 + 1 + 1 = 12 rewards, which makes 180 over 15 runs.
        var paid = 0;
        for (var run = 0; run < runs; run++)
        {
            foreach (var (place, inRun) in uses)
            {
                for (var i = 0; i < inRun; i++)
                {
                    // Each reward is awaited before the next is asked for, so a place that stops
                    // paying fails here by timeout and not only in the final sum.
                    var before = paid;
                    ads.Game.Until(() => manager.HasReadyAds(place, null));
                    manager.ShowRewarded(place, null, () => paid++, static () => { });
                    ads.Game.Until(() => paid > before);
                }
            }
        }
        Assert.Equal(runs * uses.Sum(static use => use.InRun), paid);
    }

    [Fact]
    public void An_ad_made_by_a_rule_keeps_to_its_location_and_counts_as_a_visit()
    {
        // The rule is installed before the game begins and gets the validator of the location, so
        // the ads it makes obey the document's validation for that place.
        using var ads = new AdsGame(
            """ "validation": { "revive": { "maxVisitCountInSession": 1 } } """,
            install: static locations => locations.Add(new VipAdRule(new PlainRule(locations.ValidatorOf(Place))))).Begun();
        BecomeVip(ads);
        Assert.Equal(AdsResult.Finished, ads.Watch());
        Assert.Single(AdAudience.Profile.AdvertisementVisitModel);
        // VIP does not lift the location's own conditions: once the reloaded document asks for
        // level 50, the same call finds no ad.
        ads.Reload(""" "validation": { "revive": { "currentLvl": 50 } } """);
        Assert.Equal(AdsResult.NoAd, ads.Watch());
    }

    [Theory]
    [InlineData(9, true)]
    [InlineData(11, false)]
    public void A_payout_is_remembered_once_and_for_ten_seconds(int seconds, bool isRemembered)
    {
        using var ads = new AdsGame().Begun();
        var vip = Resolver.Need<IVipAutoRewards>();
        VipAutoRewards.Granted(Place);
        // Ten steps of 0.1 seconds make one second, so 9 runs 90 steps and stays inside the ten
        // seconds, while 11 runs 110 and passes them.
        ads.Game.Step(seconds * 10, seconds: 0.1f);
        // The tuple is evaluated from left to right: the first call takes the remembered payout,
        // so the second finds nothing in either case.
        Assert.Equal((isRemembered, false), (vip.ConsumeGranted(Place), vip.ConsumeGranted(Place)));
    }

    /// <summary>
    /// The token alone changes nothing; the step afterwards lets the game turn it into a running
    /// month.
    /// </summary>
    static void BecomeVip(AdsGame ads)
    {
        TestShop.Give(PrivilegeProducts.MonthlyToken, 1);
        ads.Game.Step();
    }

    /// <summary>
    /// Makes ads that obey only the validator given here and ignores the common validators it is
    /// handed. Its Init is an empty sequence, so it is finished at once.
    /// </summary>
    sealed class PlainRule(IAdValidator validator) : AbstractAdLocationProviderRule
    {
        public override IEnumerator Init() => Enumerable.Empty<object>().GetEnumerator();

        public override IAd GetAd(
            AdvertisementManager manager, Action<AdShowResult, bool> watchResult,
            IEnumerable<IValueObservable<AdValidationResult>> commonValidators) => new SimpleAd(manager, validator, watchResult);
    }
}
