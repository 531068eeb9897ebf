/*
 * Follows special offers through showing, purchase, cooldown and restart. Most tests build an
 * offer with Special or take one from the game's own document, start its timer by a visit, by Show
 * or by MarkTimerAsStarted, then wind the clock and read the offer's user data. What has to
 * outlive a restart goes through a MemoryStorage that several shops open one after another, with
 * Saving.Now before each is disposed. Times are counted from the start of a showing, so the order
 * of winding and buying matters.
 */
using Spindrift.Dormant;
using Spindrift.Offers;
using Spindrift.Shop;
using static Spindrift.Tests.OfferPlay;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class SpecialOfferTests
{
    const string Tide = "spring_tide";

    /// <summary>
    /// These are members without the outer braces, as Document expects them. They end without a
    /// comma, so whoever appends more has to begin with one.
    /// </summary>
    const string BonusPack = """
        "name": "pack", "popupName": "BonusPackSpecialOfferPopup", "productNames": [{ "product": "offer_tide_1" }],
        "customSettings": { "bonusProduct": "offer_tide_bonus" }
        """;

    /// <summary>
    /// Looked up at each read, so after a change of the document it gives the new record. A test
    /// that needs the old one has to hold it.
    /// </summary>
    static SpecialOfferUserData Data => Specials.GetSpecialOffer(Tide)!.userData;

    [Fact]
    public void The_weekly_offer_comes_once_a_day_keeps_its_purchases_over_a_restart_and_returns_whole_after_its_cooldown()
    {
        var files = new MemoryStorage();
        using (var shop = new TestShop(files))
        {
            ReachLevel(9);
            shop.Visit();
            Assert.Null(IconOf(Tide));
            ReachLevel(10);
            shop.Visit();
            shop.Await<SpecialOfferPopupPlinthUI>();
            shop.Pay("offer_tide_2");
            shop.Close();
            Saving.Now();
        }
        using (var shop = new TestShop(files))
        {
            shop.Wind(Hour);
            shop.Visit();
            // The mask has one bit for each product in its order: offer_tide_2 is the second, so
            // its bit is 1 << 1 = 2. An hour after the showing began nothing opens by itself,
            // though the offer still runs.
            Assert.Equal((null, 2), (Top, Data.BoughtProductsMask));
            // A showing lasts a day, so 23 hours are left. The 30 seconds either way absorb the
            // time that the test itself has played.
            Assert.InRange(Data.timer.TimeToStop, 23 * Hour - 30, 23 * Hour + 30);
            shop.Wind(12 * Hour);
            shop.Visit();
            shop.Await<SpecialOfferPopupPlinthUI>();
            shop.Close();
            IconOf(Tide)!.OnButtonClick();
            shop.Await<SpecialOfferPopupPlinthUI>();
            shop.Pay("offer_tide_1");
            shop.Pay("offer_tide_3");
            // With the last of the three products the showing ends early: popup and icon are gone
            // and the cooldown runs, 13 hours after the start instead of 24.
            Assert.Equal((null, null, true, 1650), (Top, IconOf(Tide), Data.IsInCooldown, Gems));
            // This stops an hour short of six days after the last purchase, and the two hours
            // below go an hour past them. The end of the cooldown is thus pinned from both sides.
            shop.Wind(6 * OneDay - Hour);
            shop.Visit();
            Assert.Equal((null, null), (Top, IconOf(Tide)));
            // The clock is wound without playing frames, so that it is the restarted game that
            // finds the cooldown over.
            AdsGame.Wind(2 * Hour);
            Saving.Now();
        }
        using (var shop = new TestShop(files))
        {
            shop.Visit();
            shop.Await<SpecialOfferPopupPlinthUI>();
            // The start of the cooldown is set as soon as the showing begins, one day ahead of it.
            Assert.Equal((0, Data.TimerStartedTimestamp + OneDay), (Data.BoughtProductsMask, Data.CooldownStartedTimestamp));
        }
    }

    [Fact]
    public void A_showing_ends_by_itself_and_a_sleep_past_its_cooldown_begins_exactly_one_more()
    {
        using var shop = new TestShop();
        ReachLevel(10);
        var starts = 0;
        Data.OfferTimerStarted += _ => starts++;
        shop.Show(Specials.GetSpecialOffer(Tide)!);
        shop.Wind(OneDay);
        Assert.Equal((null, true, 1), (Top, Data.IsInCooldown, starts));
        shop.Wind(6 * OneDay);
        // The second showing began on day 7. Twenty days would hold two more full rounds of one
        // day and six, yet only a single start is added, which makes three.
        shop.Wind(20 * OneDay);
        shop.Play(2);
        Assert.Equal((true, true, 3), (Data.IsAvailable, Data.timer.IsActive, starts));
    }

    [Fact]
    public void After_a_change_of_the_document_only_the_new_record_begins_showings()
    {
        using var shop = new TestShop();
        var (old, starts) = (Data, 0);
        // The timer is started before the handler is attached, so this start is not counted.
        old.MarkTimerAsStarted();
        // The old record weighs 100 and the new one 1. A sum of exactly 1 therefore says that the
        // new one began once and the old one did not begin at all.
        old.OfferTimerStarted += _ => starts += 100;
        Resolver.Need<ServerJsonParametersManager>()[ServerParameterTypes.SpecialOffers].LoadFocusGroupData("2");
        shop.Until(() => Data != old);
        Data.OfferTimerStarted += _ => starts++;
        shop.Wind(8 * OneDay);
        Assert.Equal(1, starts);
    }

    [Fact]
    public void A_payment_that_arrives_after_the_showing_costs_no_second_cooldown()
    {
        using var shop = new TestShop();
        var data = Special("""
            "name": "late", "popupName": "GenericSpecialOfferPopup", "cooldown": 86400, "productNames": [{ "product": "offer_tide_1" }]
            """).userData;
        data.MarkTimerAsStarted();
        // The showing lasts one hour, so the cooldown is a minute old when the payment arrives. It
        // ends 25 hours after the start, and the next jump goes about a minute beyond that.
        shop.Wind(Hour + 60);
        Assert.True(data.IsInCooldown);
        data.MarkProductAsBought(0);
        shop.Wind(OneDay);
        Assert.Equal((true, false), (data.IsAvailable, data.IsInCooldown));
    }

    [Fact]
    public void A_one_shot_that_waits_for_its_turn_leaves_the_running_offer_its_button()
    {
        using var shop = new TestShop();
        ReachLevel(20);
        Data.MarkTimerAsStarted();
        shop.Return();
        Assert.True(Specials.GetSpecialOffer("lucky_catch")!.userData.IsAvailable);
        Assert.NotNull(IconOf(Tide));
    }

    [Fact]
    public void A_one_shot_comes_first_and_is_used_up_when_its_minute_is_over()
    {
        using var shop = new TestShop();
        ReachLevel(20);
        shop.Visit();
        shop.Await<OneShotSpecialOfferPopup>();
        shop.Wind(60);
        // Another offer may have taken the place of the one-shot, so the test asks for the type
        // and not for null.
        Assert.IsNotType<OneShotSpecialOfferPopup>(Top);
        Assert.False(Specials.GetSpecialOffer("lucky_catch")!.userData.IsAvailable);
    }

    [Fact]
    public void An_offers_own_rewards_stay_out_of_the_shared_product_and_an_unreadable_one_is_left_out()
    {
        using var shop = new TestShop();
        // The expectation has to stand before the offer is built and bought, since the unreadable
        // modification is logged on the way.
        shop.Game.Expect("cannot give nothing");
        shop.Show(Special("""
            "name": "own", "popupName": "GenericSpecialOfferPopup", "productNames": [{ "product": "gold_pack_1" }],
            "modifications": [{ "nothing": "1", "HAR1": "777" }]
            """));
        shop.Pay("gold_pack_1");
        // After the payment the player cannot close the popup; it goes away by itself.
        Assert.False(Top!.CanBeClosed);
        shop.Until(static () => Top is null);
        Assert.Equal((777, 80, false), (Gems, Products.Named("gold_pack_1")!.AmountOf(Currency.Gems), IsLocked));
    }

    [Fact]
    public void Killed_in_any_frame_of_a_purchase_goods_bonus_and_mark_come_together()
    {
        var kills = new Kills();
        using (var shop = new TestShop(kills: kills))
        {
            shop.Show(Special(BonusPack));
            shop.Pay("offer_tide_1");
        }
        kills.LookAtEach(static (files, _) =>
        {
            // Special put the pack only into the first run's memory. Each restart needs it in the
            // document, or the store would deliver to an offer that is not there.
            using var shop = new TestShop(files, prepare: static (_, app) => app.Connect<IGameParametersCollectionFactory>(new WithPack()));
            shop.Until(() => !shop.HasOpenOrder);
            // This file tells whether the payment was taken before the kill. Gems and mark must
            // agree with it: 250 and bought, or 0 and not bought.
            var isPaid = files.Exists("house_store.json");
            Assert.Equal((isPaid ? 250 : 0, isPaid), (Gems, Specials.GetSpecialOffer("pack")!.userData.IsEverythingBought));
        });
    }

    [Fact]
    public void The_picture_joins_with_the_last_purchase_and_its_popup_stays()
    {
        using var shop = new TestShop();
        shop.Show(Special("""
            "name": "two", "popupName": "SpecialOfferPicturePopup", "cooldown": 60,
            "productNames": [{ "product": "offer_tide_1" }, { "product": "offer_tide_2" }]
            """));
        var merges = 0;
        var popup = (SpecialOfferPopupPlinthUI)Top!;
        popup.offerImage!.ImageMerged += _ => merges++;
        // An animator of the test's own is put in before the first purchase, so that what the
        // popup sets on it can be read back.
        var animator = popup.animator = new Animator();
        shop.Pay("offer_tide_1");
        shop.Play(1);
        Assert.Equal((0, false, true, false), (merges, animator.GetBool("Merge"), popup.IsAnimationRunned, IsLocked));
        shop.Pay("offer_tide_2");
        shop.Play(1);
        Assert.Equal((1, true, 1, popup), (merges, animator.GetBool("Merge"), animator.GetInteger("OfferStatus"), Top));
    }

    [Fact]
    public void A_player_keeps_the_products_of_the_segment_that_they_fitted_first()
    {
        const string Segments = """
            "name": "parts", "popupName": "GenericSpecialOfferPopup", "segments": [
                { "minPurchasesCount": 1, "productNames": [{ "product": "offer_tide_3" }] },
                { "minLvl": 3, "maxLvl": -1, "productNames": [{ "product": "offer_tide_2" }] },
                { "maxLvl": 2, "productNames": [{ "product": "offer_tide_1", "fullPriceProduct": "offer_tide_1_full" }] }]
            """;
        var files = new MemoryStorage();
        foreach (var level in (int[])[3, 4])
        {
            using var shop = new TestShop(files);
            ReachLevel(level);
            var offer = Special(Segments);
            // The bounds are met one level late: user level 3 still fits maxLvl 2, and level 4 is
            // the first to fit minLvl 3. The first segment is passed over, as this player has
            // bought nothing.
            Assert.Equal(level == 3 ? 2 : 1, Array.IndexOf(offer.segments, SpecialOfferLobbyItem.GetSegment(offer.segments)));
            // In the second round GetSegment already points to another segment, but the saved
            // choice of the first round still decides the products.
            Assert.Equal([new("offer_tide_1", "offer_tide_1_full")], new SpecialOfferScenarioItem("parts").OfferModel!.productNames);
            Saving.Now();
        }
    }

    [Fact]
    public void The_chains_rest_while_a_greedy_offer_runs()
    {
        using var shop = new TestShop();
        Special(BonusPack + """, "greedy": true""").userData.MarkTimerAsStarted();
        shop.Visit();
        Assert.Null(OfferManager.Current);
        shop.Wind(Hour);
        shop.Visit();
        Assert.Equal("lantern_sale shouldBeStarted", Open);
    }

    /// <summary>The bonus pack stands in the document, and so is there before the store delivers.</summary>
    sealed class WithPack : IGameParametersCollectionFactory
    {
        /// <summary>
        /// Only the special offers are exchanged; the other types keep the document that they were
        /// given.
        /// </summary>
        public GameParametersCollection Create(string type, JSONNode? json) =>
            new(type == ServerParameterTypes.SpecialOffers ? Document(BonusPack) : json);
    }
}
