/*
 * Follows the chain of timed offers: which one is due, how it is shown and bought, and what comes
 * next. Open gives the current offer and its state as one text, such as "lantern_sale active", and
 * most checks compare that. Time passes through Wind, and a later launch is played by making a new
 * TestShop on the same files. Merge imitates a plan that arrives from another device.
 */
using Spindrift.Lobby;
using Spindrift.Meta;
using Spindrift.Offers;
using Spindrift.Tools;
using static Spindrift.Tests.OfferPlay;
using static Spindrift.Tests.TestShop;

namespace Spindrift.Tests;

public sealed class OfferChainTests
{
    static AbstractGEUserDataManager Player => Resolver.Need<AbstractGEManager>().getUserDataManager();

    [Fact]
    public void A_lost_run_brings_the_first_offer_and_leaves_a_button_that_opens_it_again()
    {
        using var shop = new TestShop(scene: LobbyContext.Name);
        Uninvited.Welcome();
        ReachLevel(6);
        Home.Play(shop.Game).DestroyPlayer("crush");
        shop.Play(2);
        (OpenPopups.Current.TopWindow as ReviveWindow)?.PressGiveUp();
        RunEnd.Pass(shop.Step);

        var words = LobbyShop.Words(shop.Await<OfferPopup>().Object);
        // Assert.Superset takes the smaller set first: the popup has to show these words and may
        // show more.
        Assert.Superset(new HashSet<string> { "70%", "65%", "75%", "$9.99", "$2.99", "+9000" }, words.ToHashSet());
        Assert.Equal(("lantern_sale active", false), (Open, new OperationAllowanceContainer().IsServerSyncAllowed));
        shop.Close();
        shop.Until(static () => Uninvited.GiveWayTo<OfferPopup>(static () => !OpenPopups.Current.IsAnyOpen));
        var button = IconOf("lantern_sale")!;
        // A sync from the server must keep the existing button. The check for the same object
        // would fail if the icons were built again.
        Player.DoModificationsSyncFromServer(fullReload: false);
        shop.Play(0.1f);
        Assert.Same(button, IconOf("lantern_sale"));
        button.OnButtonClick();
        shop.Await<OfferPopup>();
        // After a day the offer runs out by itself, which has to close its popup, remove its
        // button and plan the next offer.
        shop.Wind(OneDay);
        shop.Play(0.6f);
        Assert.Equal(("pocket_luck soonToBeStarted", null, null), (Open, Top as OfferPopup, IconOf("lantern_sale")));
        Assert.Equal(["Offer.Activated", "Offer.Shown", "Offer.ButtonClicked", "Offer.Shown", "Offer.Finished"],
            shop.Heard.Select(static heard => heard.Name).Where(static name => name.StartsWith("Offer.", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(5, "LoseScenario.lose", false)]
    [InlineData(6, "WinScenario.win", false)]
    [InlineData(6, "LoseScenario.prematureExit", true)]
    public void An_offer_comes_only_above_its_level_and_after_a_loss(int level, string result, bool comes)
    {
        using var shop = new TestShop();
        ReachLevel(level);
        shop.Visit(result);
        Assert.Equal(comes, Top is OfferPopup);
    }

    [Fact]
    public void Over_a_month_of_launches_the_chain_follows_what_was_bought()
    {
        var (files, seen) = (new MemoryStorage(), new List<string>());
        for (var week = 0; week < 5; week++)
        {
            using var shop = new TestShop(files);
            // Each day is wound a minute too far, so that a wait of whole days is over at the
            // check. The step belongs to the loop, so time also passes on days that are skipped
            // below.
            for (var day = 7 * week; day < 7 * week + 7; day++, shop.Wind(OneDay + 60))
            {
                if (Chains.GetOffers(OfferUserData.OfferState.shouldBeStarted) is not [var offer]) continue;
                seen.Add($"{day} {offer.Name}");
                shop.ShowChain(offer.Name);
                // The one purchase in the five weeks. Without it pocket_luck follows lantern_sale
                // after 2 days; after it harbour_hoard comes 3 days later and takes turns with
                // pocket_luck, with gaps of 4 and 5 days.
                if (day == 7) shop.Pay("offer_lantern_2");
                shop.Close();
            }
            // Writes the week's state before the next launch reads the same files.
            Saving.Now();
        }
        Assert.Equal(
            ["0 lantern_sale", "2 pocket_luck", "7 lantern_sale", "10 harbour_hoard", "14 pocket_luck", "19 harbour_hoard",
                "23 pocket_luck", "28 harbour_hoard", "32 pocket_luck"], seen);
    }

    [Fact]
    public void A_purchase_that_ends_after_the_offers_time_counts()
    {
        using var shop = new TestShop();
        shop.ShowChain("lantern_sale");
        // The order is placed while the offer runs and paid an hour after its end. It still
        // delivers the 9000 coins and counts as bought, since harbour_hoard follows and not
        // pocket_luck.
        Order("offer_lantern_1");
        shop.Wind(OneDay + Hour);
        Assert.Equal("lantern_sale expired", Open);
        shop.Press("Paid");
        shop.Until(static () => Top is null);
        Assert.Equal(("harbour_hoard soonToBeStarted", 9000), (Open, Has(Currency.Coins)));
    }

    [Fact]
    public void The_last_product_ends_the_offer_and_its_popup_even_with_the_clock_set_back()
    {
        using var shop = new TestShop();
        shop.ShowChain("lantern_sale");
        // With the clock an hour before the offer's start, its end can't come from the time that
        // has passed and has to come from the purchases.
        shop.Wind(-Hour);
        shop.Pay("offer_lantern_1");
        shop.Pay("offer_lantern_3");
        Assert.Equal("lantern_sale active", Open);
        shop.Pay("offer_lantern_2");
        // Products 1 and 3 leave the offer active; product 2 ends it, closes the popup and counts
        // the offer as bought once.
        Assert.Equal(("harbour_hoard soonToBeStarted", null, 1), (Open, Top, Chains.GetOffer("lantern_sale")!.Data.TimesBought));
    }

    [Fact]
    public void Of_two_offers_that_a_merge_has_left_the_one_that_ends_later_stays()
    {
        using var shop = new TestShop();
        shop.ShowChain("lantern_sale");
        // The merged plan starts in an hour, while lantern_sale is active. It ends later, so it
        // wins, and the open popup has to close.
        Merge("pocket_luck", Hour);
        shop.Until(static () => Top is null);
        Assert.Equal("pocket_luck soonToBeStarted", Open);
        shop.Wind(Hour);
        Assert.Equal("pocket_luck shouldBeStarted", Open);
    }

    [Fact]
    public void A_plan_that_a_merge_has_dropped_brings_the_next_offer_no_earlier()
    {
        var files = new MemoryStorage();
        using (new TestShop(files))
        {
            Merge("pocket_luck", OneDay);
            Merge("harbour_hoard", 3 * OneDay);
            // The chain holds one plan at a time, so pocket_luck's earlier start after one day is
            // dropped. The next launch must keep the full three days of harbour_hoard, less a
            // minute at most.
            Merge("harbour_hoard", 3 * OneDay);
        }
        using var shop = new TestShop(files);
        Assert.Equal("harbour_hoard soonToBeStarted", Open);
        Assert.InRange(Chains.GetOffer("harbour_hoard")!.Data.NextStartTime - Now, 3 * OneDay - 60, 3 * OneDay);
    }

    [Fact]
    public void Killed_in_any_frame_of_a_purchase_the_goods_and_the_offers_end_come_together()
    {
        var kills = new Kills();
        using (var shop = new TestShop(kills: kills))
        {
            shop.ShowChain("lantern_sale");
            shop.Pay("offer_lantern_2");
            shop.Close();
        }
        kills.LookAtEach(static (files, _) =>
        {
            using var shop = new TestShop(files);
            // An order that the kill has interrupted is finished after the new start, so nothing
            // is compared until none is open.
            shop.Until(() => !shop.HasOpenOrder);
            // The store's own file tells whether the payment went through. With it there must be
            // 600 gems and one purchase, without it neither.
            var isPaid = files.Exists("house_store.json");
            Assert.Equal(isPaid ? (600, 1) : (0, 0), ((int)Gems, Chains.GetOffer("lantern_sale")!.Data.TimesBought));
            Assert.StartsWith(isPaid ? "harbour_hoard" : "lantern_sale", Open);
        });
    }

    /// <summary>Fetches a plan that another device has made.</summary>
    static void Merge(string offer, int delay)
    {
        // The delay counts from the current time and is in seconds. The plan is applied to the
        // user data first, and the sync then makes the game take it up.
        Player.applayUDModification(Chains.GetOffer(offer)!.Data.CreateOnBecameNextValidModification(Now + delay));
        Player.DoModificationsSyncFromServer(fullReload: false);
    }
}
