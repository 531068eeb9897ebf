/*
 * Plays the box, calendar, weekly and gift popups through buttons, back key and ads, and checks
 * that a reward is paid once and in full. Each test starts its own BonusPlay, notes what a popup
 * offers, claims it, and compares that with the purse, the lobby icon or the saved preferences.
 * Time is moved by winding the clock, from which the popups of the next day follow. The last test
 * restarts the game from storage copies taken along the way, to show that claim and goods are
 * saved together.
 */
using Spindrift.Dormant;
using Spindrift.Engagement;
using Spindrift.LiveOps;
using Spindrift.Shop;
using static Spindrift.Tests.BonusPlay;
using static Spindrift.Tests.OfferPlay;

namespace Spindrift.Tests;

public sealed class BonusPopupTests
{
    /// <summary>
    /// Sorting by horizontal place makes index 0 the leftmost box, whatever order the search
    /// returns.
    /// </summary>
    static RandomDailyBonusRewardView BoxAt(int index) =>
        Find.All<RandomDailyBonusRewardView>().OrderBy(static box => box.Object.Box!.Place.X).ElementAt(index);

    /// <summary>
    /// Same order as Purse, so that the two tuples can be compared directly.
    /// </summary>
    static (long, long, long) Worth(ProductModel product) =>
        (product.AmountOf(Currency.Coins), product.AmountOf(Currency.Keys), product.AmountOf(Currency.Gems));

    [Fact]
    public void The_boxes_come_from_level_six_keep_their_draw_behind_a_button_pay_once_and_come_again_tomorrow()
    {
        // One level short of six, so the first return to the lobby must open nothing.
        using var play = new BonusPlay(level: 5);
        play.Shop.Return();
        play.NothingOpens();
        ReachLevel(6);
        play.Shop.Return();
        play.Await<RandomDailyBonusPopup>();
        play.Press("Box0");
        // The prize is noted from the left box, but the right box is pressed later and the purse
        // must still match. The draw thus belongs to the saved bonus and not to the box.
        var won = BoxAt(0).ProductModel!;
        Assert.Equal(3, Enumerable.Range(0, 3).Select(static i => BoxAt(i).ProductModel!.Name).Distinct().Count());
        // With a box already pressed, the back key must leave the popup standing; Close then puts
        // it away without paying.
        BackKey.Press();
        Assert.IsType<RandomDailyBonusPopup>(Top);
        play.Press("Close");
        play.Shop.Return();
        play.NothingOpens();
        Assert.Equal((0, 0, 0), Purse);

        IconOf(RandomDailyBonusModel.Kind)!.OnButtonClick();
        var popup = play.Await<RandomDailyBonusPopup>();
        play.Press("Box2");
        play.Shop.Play(1);
        Assert.Null(Shown("Double"));
        // Two clicks and a direct call make three claims in a row, of which one may pay.
        play.Press("Take", times: 2);
        popup.ClaimClicked();
        play.NothingOpens();
        Assert.Equal((Worth(won), null, false), (Purse, IconOf(RandomDailyBonusModel.Kind), Manager.IsModelsUpdateLocked));

        // Days are counted from the date the clock shows, so the second call stays on the new day
        // and moves from nine to ten.
        WindTo(1, 9);
        WindTo(0, 10);
        play.Await<RandomDailyBonusPopup>().ClosePopup();
        play.NothingOpens();
    }

    [Fact]
    public void The_back_key_opens_the_middle_box_and_takes_it()
    {
        using var play = new BonusPlay();
        play.Shop.Return();
        play.Await<RandomDailyBonusPopup>();
        // No box has been pressed yet, so the key has to choose one itself.
        BackKey.Press();
        play.Shop.Play(0.6f);
        Assert.Equal([false, true, false], Enumerable.Range(0, 3).Select(static i => BoxAt(i).Gift.IsOpen));
        var won = BoxAt(1).ProductModel!;
        // Take is not pressed here: the opened box has to be paid without it.
        play.Settle();
        Assert.Equal(Worth(won), Purse);
    }

    [Fact]
    public void A_box_whose_resource_may_be_doubled_is_doubled_by_one_whole_ad()
    {
        using var play = new BonusPlay();
        // Replaces the resource controller before the popup opens, so that whatever is drawn
        // counts as one that may be doubled.
        Framework.Services.Add<BaseResourcesController>(new Doubling());
        play.Shop.Return();
        var popup = play.Await<RandomDailyBonusPopup>();
        play.Press("Box1");
        var won = BoxAt(1).ProductModel!;
        play.Press("Double");
        // A claim while the ad is pending must pay nothing; otherwise the purse would exceed the
        // doubled prize at the end.
        popup.ClaimClicked();
        // A failed ad gives no doubling and leaves the button usable, which the next press relies
        // on.
        play.Ad.Fail();
        play.Press("Double");
        play.Ad.Complete();
        Assert.Equal(("DoubleDailyBonus", null), (play.Ad.Placement, Shown("Double")));
        play.Press("Take");
        Assert.Equal(Worth(won.Times(2)), Purse);
    }

    [Fact]
    public void The_calendar_opens_once_a_day_goes_on_from_day_to_day_and_begins_anew_when_full_or_broken()
    {
        using var play = new BonusPlay(Calendar);
        play.Shop.Return();
        // Closing without a claim keeps the day ready, but the popup does not open by itself again
        // that day; the icon brings it back.
        play.Await<DailyBonusPopup>().onCloseButton();
        play.Shop.Return();
        play.NothingOpens();
        IconOf(DailyBonusModel.Kind)!.OnButtonClick();
        // Each row holds the days seen before the claim and how many days to wind after it. After
        // "x!....." the clock moves two days, so a day is missed and the next row is "!......"
        // again. Seven claims in a row fill the calendar, and the one after begins anew.
        foreach (var (days, then) in (ReadOnlySpan<(string, int)>)
        [
            ("!......", 1), ("x!.....", 2), ("!......", 1), ("x!.....", 1), ("xx!....", 1), ("xxx!...", 1), ("xxxx!..", 1), ("xxxxx!.", 1),
            ("xxxxxx!", 1), ("!......", 0),
        ])
        {
            var popup = play.Await<DailyBonusPopup>();
            Assert.Equal(days, Days());
            // The purse adds up over the rows, so the gain is measured against its state just
            // before this claim.
            var (before, (coins, keys, gems)) = (Purse, Worth(Find.All<DailyBonusRewardView>()[popup.CurrentRewardIndex].productModel!));
            play.Press("Claim", times: 2);
            play.Settle();
            Assert.Equal(((before.Coins + coins, before.Keys + keys, before.Gems + gems), null), (Purse, IconOf(DailyBonusModel.Kind)));
            WindTo(then, 12);
        }
    }

    [Fact]
    public void A_calendar_that_stays_open_offers_the_next_day_at_eight()
    {
        using var play = new BonusPlay(Calendar);
        // Half past seven, so the next reset at eight is thirty minutes away.
        WindTo(1, 7.5);
        play.Press("Claim");
        play.Settle();
        Manager.OpenBonusPopup(DailyBonusModel.Kind);
        play.Await<DailyBonusPopup>();
        Assert.Equal(("x......", null), (Days(), Shown("Claim")));
        // 1800 seconds bring the clock from 7:30 to 8:00, and the open popup must show the second
        // day as ready without being reopened.
        play.Shop.Wind(1800);
        Assert.Equal("x!.....", Days());
        // Pressing the day itself claims it just as the Claim button does.
        play.Press("Day2");
        play.Settle();
        play.NothingOpens();
        Assert.Equal(2, Prefs.GetInt("DailyBonusConsecutiveTimes"));
    }

    [Fact]
    public void A_day_with_a_popup_of_its_own_leaves_the_claim_to_that()
    {
        using var play = new BonusPlay(Calendar);
        // Has to be listed before the claim, because the day refers to its popup by name.
        PopupsList.Add<SpecialDay>();
        play.Shop.Return();
        play.Await<DailyBonusPopup>();
        Find.All<DailyBonusRewardView>()[0].rewardPopupPath = nameof(SpecialDay);
        play.Press("Claim");
        Assert.IsType<DailyBonusModel>(play.Await<SpecialDay>().Model);
        play.Shop.Play(1);
        // The calendar pays nothing itself when a day has its own popup, and that popup is the one
        // left on the stack.
        Assert.Equal(((0, 0, 0), 1), (Purse, PopupManager.Instance!.popupStack.Count));
    }

    /// <summary>
    /// The first number is the count of days already claimed. With 6, the seventh day pays 400
    /// coins and its mark another 500. With 7, a new row of seven begins. With 29, four rows are
    /// full and one day of the fifth is taken (29 = 4 * 7 + 1), so this is the thirtieth claim,
    /// after which the count returns to 0.
    /// </summary>
    [Theory]
    [InlineData(0, "!......", true, 150, 0, 0, 1)]
    [InlineData(6, "xxxxxx!", true, 400 + 500, 5, 0, 7)]
    [InlineData(7, "!......", false, 150, 0, 0, 8)]
    [InlineData(29, "x!.....", false, 0, 3, 15, 0)]
    public void A_weekly_day_and_its_mark_are_paid_once_whether_pressed_or_only_closed(
        int claimed, string days, bool presses, long coins, long keys, long gems, int count)
    {
        using var play = new BonusPlay(Weeks);
        // Stored before the clock moves, so that the popup of the next day opens with this count.
        Prefs.SetInt("WeeklyBonusConsecutiveTimes", claimed);
        WindTo(1, 12);
        var popup = play.Await<WeeklyDailyBonusPopup>();
        Assert.Equal(days, Days());
        if (presses) play.Press("Claim", times: 2);
        // Runs in the pressed rows too, so closing after a claim must not pay a second time, while
        // in the other rows closing is what pays.
        popup.onCloseButton();
        play.Settle();
        play.Shop.Return();
        play.NothingOpens();
        Assert.Equal(((coins, keys, gems), count), (Purse, Prefs.GetInt("WeeklyBonusConsecutiveTimes")));
    }

    [Fact]
    public void The_pack_claims_a_weekly_day_and_a_reminder_is_planned_for_the_next()
    {
        using var play = new BonusPlay(Weeks, level: 1);
        WindTo(1, 12);
        var pack = new WeeklyDailyBonusPack();
        // The pack is put into the popup parent by hand, since it is not opened as a popup of the
        // lobby.
        PopupManager.Instance!.PopupParent!.Add(pack.Build());
        pack.OnClaimClicked();
        // The second call must add nothing to the 150 coins of the first day.
        pack.OnClaimClicked();
        play.Settle();
        Assert.Equal(((150, 0, 0), "x......"), (Purse, Days()));
        // Reminders keep quiet until ten.
        Assert.Contains(DateTimeProvider.Now.Date.AddDays(1).AddHours(10), Resolver.Need<LocalNotificationController>().Arrivals.Values);
    }

    [Fact]
    public void The_gift_cannot_be_closed_before_it_is_open_is_paid_once_and_comes_back_after_its_hours()
    {
        using var play = new BonusPlay(level: 1);
        IconOf("gift")!.OnButtonClick();
        var popup = play.Await<GiftRewardPopup>();
        var gift = popup.ProductModel!;
        // Must neither close nor pay the unopened gift; the press of Double below needs the popup
        // still on top.
        BackKey.Press();
        Assert.Equal((0, 0, 0), Purse);
        play.Press("Double");
        play.Ad.Complete();
        play.Shop.Play(1);
        // A doubled gift is shown as one tile and not as two.
        Assert.Single(Find.All<Meta.RewardTile>());
        // Closing is asked for again at each check until the popup is gone, so a close that paid
        // each time would show in the purse.
        play.Shop.Until(() =>
        {
            popup.onCloseButton();
            return popup.IsDestroyed;
        });
        Assert.Equal((Worth(gift.Times(2)), null), (Purse, IconOf("gift")));
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$", Prefs.Get(GiftsRedeemController.LastRedeemKey));

        // The waits add up to 7200 + 7100 = 14300 seconds, when the icon is still missing; 100
        // more make 14400, which is four hours, and it is back.
        play.Shop.Wind(7200);
        play.Shop.Return();
        play.Shop.Wind(7100);
        Assert.Null(IconOf("gift"));
        play.Shop.Wind(100);
        Assert.NotNull(IconOf("gift"));
    }

    [Fact]
    public void A_gift_that_could_not_open_or_was_swept_away_still_waits()
    {
        using var play = new BonusPlay(level: 1);
        play.Shop.Game.Allow("Nowhere");
        // A time that cannot be parsed must not withhold the gift.
        Prefs.Set(GiftsRedeemController.LastRedeemKey, "unreadable");
        var gifts = Find.All<GiftsRedeemController>().Single();
        // With a name that fits no popup, opening fails and the gift must not be marked as
        // redeemed.
        gifts.giftPopupName = "Nowhere";
        gifts.OpenGiftPopup();
        play.NothingOpens();
        gifts.giftPopupName = nameof(GiftRewardPopup);
        IconOf("gift")!.OnButtonClick();
        play.Await<GiftRewardPopup>();
        // Returning to the lobby while the popup is open sweeps it away unclaimed, so the icon
        // stays and nothing is paid.
        play.Shop.Return();
        play.NothingOpens();
        Assert.Equal((true, (0, 0, 0)), (IconOf("gift") != null, Purse));
    }

    /// <summary>
    /// The last column is the preference that marks the claim as made. The row without buttons
    /// stands for the gift, which is opened by its icon and paid by closing.
    /// </summary>
    [Theory]
    [InlineData(Boxes, "Box1,Take", BonusUserData.DailyClaimKey)]
    [InlineData(Calendar, "Claim", BonusUserData.DailyClaimKey)]
    [InlineData(Weeks, "Claim", "WeeklyBonusLastReceivedTimeStamp")]
    [InlineData(Boxes, "", GiftsRedeemController.LastRedeemKey)]
    public void A_kill_in_any_frame_leaves_the_claim_with_all_its_goods_or_neither(int cohort, string buttons, string key)
    {
        var files = new MemoryStorage();
        var level = buttons == "" ? 1 : 6;
        // A first launch prepares the storage. Six claimed weeks-days make the next claim the
        // seventh, which pays a day and its mark, so there is more that could be saved in part.
        using (new BonusPlay(cohort, files, level: level)) Prefs.SetInt("WeeklyBonusConsecutiveTimes", 6);
        var kills = new Kills(files);
        (long, long, long) paid;
        using (var play = new BonusPlay(cohort, kills: kills, level: level))
        {
            if (buttons == "") IconOf("gift")!.OnButtonClick();
            play.Await<Popup>();
            foreach (var name in buttons.Split(',', StringSplitOptions.RemoveEmptyEntries)) play.Press(name);
            play.Shop.Play(0.7f);
            Top?.onCloseButton();
            play.Settle();
            // The purse is read while this game still runs, as the static helpers speak to the
            // game that is current.
            Assert.NotEqual((0, 0, 0), paid = Purse);
        }
        kills.LookAtEach((copy, _) =>
        {
            using var again = new BonusPlay(cohort, copy, level: level);
            // Each copy is started as a game of its own. Where the claim key was saved, all the
            // goods must be there; where it was not, none of them.
            Assert.Equal(Prefs.HasKey(key) ? paid : (0, 0, 0), Purse);
        });
    }

    sealed class SpecialDay : BonusPopup
    {
        /// <summary>
        /// Lets the test see which model the popup was given.
        /// </summary>
        public BonusModel? Model => bonusModel;

        protected override SceneObject Layout() => new("Empty", Box.Fill());
    }

    sealed class Doubling() : BaseResourcesController(Resolver.Need<AbstractGEManager>())
    {
        public override bool CanResourceBeDoubled(string name) => true;
    }
}
