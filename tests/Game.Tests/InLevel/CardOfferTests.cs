/*
 * Tests the offer of cards that interrupts a run, by way of LevelPlay, which is given the names of
 * the cards in play. LevelUp opens an offer, a card or button is pressed, and AssertReleased
 * follows where the offer should be over. Ads are steered by the test: HasAds says whether there
 * is one, and EndAd ends it as watched or broken off. What was gained is read from the owned cards
 * and from the counters in Offers.
 */
using Spindrift.Meta;

namespace Spindrift.Tests;

public class CardOfferTests
{
    [Fact]
    public void A_run_stands_still_until_a_card_was_taken_and_goes_on_with_it()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        level.LevelUp();
        Assert.Equal(0, Time.Scale);
        Assert.Equal(3, level.Cards.Length);

        // Both presses come before the next step, and only the first may take a card.
        level.Cards[1].PressButton();
        level.Cards[0].PressButton();
        var card = Assert.Single(level.Offers.GetOwnedCards());
        Assert.False(card.isNew);
        level.AssertReleased();
        Assert.True(level.Run.HasCardAbility(card.cardConfig.cardID));
        Assert.NotNull(FlyingRewardDestination.Seen(card.cardConfig.cardName)?.Object.Get<GameSkinView>());

        // Has no check after it: a further offer must simply open without an error.
        level.LevelUp();
    }

    [Fact]
    public void A_card_that_was_taken_flies_into_its_slot_which_swells()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        level.LevelUp();
        level.Cards[1].PressButton();
        // Waits up to 120 frames for the card to take off; if it never does, the check for a
        // single child fails.
        for (var frame = 0; frame < 120 && FlightLayer.Object.Children.Count == 0; frame++) level.Step();
        var flying = Assert.Single(FlightLayer.Object.Children);
        var slot = FlyingRewardDestination.Seen(level.Offers.GetOwnedCards().Single().cardConfig.cardName)!.Object;
        // The card starts at two to six times the width of the slot, so it visibly shrinks on its
        // way.
        Assert.InRange(flying.Box!.OnScreen.Width / slot.Box!.OnScreen.Width, 2, 6);
        var last = FlightLayer.OnScreen(flying);
        // The place is noted before each step, so after the loop it is the last one at which the
        // card still existed, and this must lie within the slot.
        for (var frame = 0; frame < 60 && !flying.IsDestroyed; frame++, level.Step()) last = FlightLayer.OnScreen(flying);
        Assert.True(flying.IsDestroyed && slot.Box.OnScreen.Contains(last));
        for (var frame = 0; frame < 6; frame++) level.Step();
        Assert.True(slot.Scale.X > 1.1f);
    }

    [Fact]
    public void Cards_that_arrive_after_one_was_taken_cannot_be_taken_too()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        level.LevelUp();
        level.Button("Refresh").Click();
        // Pressing in each frame catches the old cards as well as those the refresh brings in,
        // whenever they become ready.
        for (var frame = 0; frame < 120; frame++)
        {
            foreach (var card in level.Cards) card.PressButton();
            level.Step();
        }
        Assert.Single(level.Offers.GetOwnedCards());
    }

    [Theory]
    [InlineData("Take all")]
    [InlineData("Refresh")]
    [InlineData("Claim")]
    public void Once_a_card_was_taken_no_ad_begins(string button)
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        level.LevelUp();
        level.Cards[0].PressButton();
        level.AssertReleased();
        // Without a free refresh, that button costs an ad like the other two.
        level.Offers.RefreshFreeCount = 0;
        level.Offers.ForceBonusCardNextTime();
        level.HasAds = false;
        level.LevelUp();

        level.Cards[0].PressButton();
        // Ads become available only after the card was taken, so this checks that a waiting button
        // does not come to life while the offer closes.
        level.HasAds = true;
        level.Tap(level.Button(button).Object.Box!.OnScreen.Centre);
        Assert.False(level.IsAdShown);
    }

    [Theory]
    [InlineData(UpgradeOfferCardRarityType.COMMON, 1)]
    [InlineData(UpgradeOfferCardRarityType.EPIC, 1.6f)]
    [InlineData(UpgradeOfferCardRarityType.LEGENDARY, 2)]
    public void A_rarer_upgrade_raises_more(UpgradeOfferCardRarityType rarity, float steps)
    {
        using var level = new LevelPlay("Power");
        level.LevelUp();
        level.Cards[0].PressButton();
        level.AssertReleased();
        var card = level.Offers.GetOwnedCards()[0];

        level.LevelUp();
        card.rarity = rarity;
        var view = level.Cards[0];
        view.SetView(1, card);
        // Called twice on purpose: the second call must add nothing. Taking the card counted 1 and
        // the upgrade makes 2, with a single entry for the rarity, such as 1.6 for EPIC.
        view.GetCard();
        view.GetCard();
        Assert.Equal([steps], card.cardUpgradeBase);
        Assert.Equal(2, card.cardUpgradeCount);
    }

    [Fact]
    public void The_first_refresh_is_free_and_three_more_cost_an_ad_each()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw", "Burn");
        level.LevelUp();
        level.Press("Refresh");
        Assert.Equal("3 of 3 left", level.Button("Refresh").Note);
        Assert.Equal(["refreshed"], level.Told);

        level.Press("Refresh");
        // The second press comes while the ad is running. As that ad is broken off, none of the
        // three refreshes is used up.
        level.Press("Refresh");
        level.EndAd(isWatched: false);
        Assert.Equal(3, level.Offers.RefreshAdsCount);
        for (var i = 0; i < 3; i++)
        {
            level.Press("Refresh");
            level.EndAd(isWatched: true);
        }
        // After three watched ads the refresh is spent, but the offer stays open with its three
        // cards to choose from.
        Assert.False(level.Button("Refresh").IsUsable);
        Assert.Equal(0, level.Offers.RefreshAdsCount);
        Assert.Equal(3, level.Cards.Length);
        Assert.NotNull(level.Top);
    }

    [Fact]
    public void All_cards_are_taken_for_an_ad_once_there_is_one()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw") { HasAds = false };
        level.LevelUp();
        Assert.Equal(Icons.Clock, level.Button("Take all").Icon);
        level.Press("Take all");
        Assert.False(level.IsAdShown);

        // The ad turns up while the offer is open, so the same button must recover without a new
        // offer.
        level.HasAds = true;
        level.Press("Take all");
        level.EndAd(isWatched: true);
        Assert.Equal(3, level.Offers.GetOwnedCards().Count);
        // The whole list is compared, so the press made without an ad must have reported nothing.
        Assert.Equal(["started obtain_deck", "completed obtain_deck"], level.Told);
        level.AssertReleased();
    }

    [Fact]
    public void A_bonus_card_is_claimed_with_an_ad()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        level.LevelUp();
        level.Cards[0].PressButton();
        level.AssertReleased();

        level.Offers.ForceBonusCardNextTime();
        level.LevelUp();
        // The bonus card stands last in the offer.
        var bonus = level.Cards[^1];
        Assert.Equal(UpgradeOfferCardRarityType.LEGENDARY, bonus.CurrentOfferRarity);
        level.Press("Claim");
        // Pressing the card during the ad must not get round watching it; after the broken ad the
        // claim is open again.
        bonus.PressButton();
        level.EndAd(isWatched: false);
        Assert.True(level.Button("Claim").IsUsable);

        level.Press("Claim");
        level.EndAd(isWatched: true);
        level.AssertReleased();
        // The bonus raised the card already owned: 1 for taking it and 1 for the claim. A claim
        // counted for the first ad too would give 3.
        Assert.Equal(2, level.Offers.GetOwnedCards()[0].cardUpgradeCount);
        Assert.Equal(0, level.Interstitials);
    }

    [Fact]
    public void Before_the_first_bonus_card_of_a_launch_tickets_are_offered_and_the_card_takes_the_gift()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        while (Ads.AdAudience.Levels.GetUserLevel() < 4) AdsGame.WinLevel();
        level.LevelUp();
        level.Cards[0].PressButton();
        level.AssertReleased();
        level.Offers.ForceBonusCardNextTime();
        level.LevelUp();

        level.Press("Claim");
        while (PopupManager.Instance!.IsPopupOpening) level.Step();
        level.Play(1);
        // The first claim opened the popup instead of an ad. Behind it the button already shows
        // the ticket's icon but is locked.
        Assert.Equal((Icons.Skipit, false, false), (level.Button("Claim").Icon, level.Button("Claim").Interactable, level.IsAdShown));
        Assert.IsType<AdOffers.RemoveAdsPopup>(PopupManager.Instance.ActivePopup).onCloseButton();
        level.Play(1);
        level.EndAd(isWatched: false);

        // Once the ticket is gone the button must return to the ad's icon by itself. The next
        // claim then starts an ad directly, as the popup comes only before the first bonus card of
        // a launch.
        level.Variables.For("test").SubtractCurrency(Shop.RemoveAdsHandler.Tickets, 1, save: false);
        level.Play(0.1f);
        Assert.Equal(Icons.Ad, level.Button("Claim").Icon);
        level.Press("Claim");
        Assert.True(level.IsAdShown);
    }

    [Fact]
    public void The_end_of_the_run_takes_the_offer_away()
    {
        using var level = new LevelPlay("Power");
        level.LevelUp();
        Assert.Null(Shown.Element<RunEndScreen>());
        // The run is ended with the offer still open; it must close without giving a card.
        level.Run.PrematureExit();
        level.AssertReleased();
        Assert.Empty(level.Offers.GetOwnedCards());
        Assert.NotNull(Shown.Element<RunEndScreen>());
    }

    [Fact]
    public void The_actions_leave_the_upgrades_free_even_above_a_banner()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        var window = level.LevelUp();
        // Raises the lower edge of the HUD by the height of a banner, the tightest case for the
        // space below the cards.
        Find.First<Ads.BannerManager>()!.m_hudRoot!.OffsetMin = new(0, Ads.BannerManager.FALLBACK_BANNER_HEIGHT);
        level.Step();
        var areas = window.GetBottomActionRects();
        Assert.Equal(2, areas.Count);
        var hud = ControlButtonController.Instance!;
        foreach (var upgrade in new[] { hud.DamageButton, hud.IncomeButton })
            Assert.All(areas, area => Assert.True(area.Y >= upgrade.Object.Box!.OnScreen.Top));
    }

    [Fact]
    public void A_finger_that_still_plays_takes_no_card()
    {
        using var level = new LevelPlay("Power", "Learning", "Saw");
        var window = level.LevelUp();
        // The place is kept because the same spot is touched again after the offer was closed and
        // reopened.
        var at = level.Button("Refresh").Object.Box!.OnScreen.Centre;
        window.HideWindow();
        level.AssertReleased();

        Resolver.Need<IGlobalStatesController>().ShowBehaviourWindows(BehaviourWindows.CardOffers);
        // A touch right after the opening is ignored, so the free refresh is still there.
        level.Tap(at, 0.6f);
        Assert.Equal(1, level.Offers.RefreshFreeCount);
        level.Play(0.6f);
        level.Tap(at, 0.6f);        // the button for an ad takes the place of the free one
        Assert.Equal((0, false), (level.Offers.RefreshFreeCount, level.IsAdShown));
        level.Play(0.6f);
        // After another pause of 0.6 seconds the button for the ad accepts the touch, which shows
        // that it was only held back for a while.
        level.Tap(at);
        Assert.True(level.IsAdShown);
    }
}
