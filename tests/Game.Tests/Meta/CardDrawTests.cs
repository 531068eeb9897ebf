/*
 * Draws offers from a small collection and checks the rules of the draw: room in the slots, shares
 * of rarities, bonus cards, refreshes and what a dungeon keeps between stages. Each test builds a
 * Cards fixture, begins a run with some cards already carried, and then asks for offers. Rules
 * that depend on chance are checked over many draws. Beginning a run again within one fixture
 * starts over from the cards named, except in a dungeon stage that continues the one before.
 */
using Spindrift.Dormant;
using static Spindrift.Gameplay.UpgradeOfferCardRarityType;

namespace Spindrift.Tests;

/// <summary>Cards 0 and 1 are balls, 2 and 3 trails, the rest boosts. A run has room for one ball, two trails and two boosts.</summary>
public sealed class CardDrawTests
{
    /// <summary>
    /// Enough draws for the shares to settle: 0.87 to 0.93 of them is 1740 to 1860 offers.
    /// </summary>
    const int Draws = 2000;

    [Fact]
    public void Nothing_is_offered_before_a_run_or_without_cards()
    {
        using var cards = new Cards();
        Assert.False(cards.Offers.HasAnyOffers());
        Assert.Empty(cards.Offers.GetRandomOfferCards(false, out _));
        cards.StartRun();
        Assert.True(cards.Offers.HasAnyOffers());
        var offers = cards.Offers;
        Assert.Equal((1, 3, 2, 3), (offers.RefreshFreeCount, offers.RefreshAdsCount, offers.ObtainAllCount, offers.ReviveCount));

        // Without copies no card is in the collection, so even a run that has begun has nothing to
        // offer.
        using var none = new Cards(copies: 0);
        none.StartRun();
        Assert.False(none.Offers.HasAnyOffers());
    }

    [Fact]
    public void New_cards_never_take_more_room_than_there_is()
    {
        using var cards = new Cards();
        for (var i = 0; i < Draws; i++)
        {
            // Card 0 takes the one ball slot and card 4 one of the two boost slots. That rules out
            // a new ball and leaves room for one new boost, though trails may still come.
            cards.StartRun(0, 4);
            var offer = cards.Offers.GetRandomOfferCards(false, out _);
            Assert.Equal((3, 3), (offer.Count, offer.Distinct().Count()));
            var fresh = offer.FindAll(card => card.isNew);
            Assert.DoesNotContain(fresh, card => card.cardConfig.cardSlot == UpgradeOfferCardSlot.BALL);
            Assert.InRange(fresh.Count(card => card.cardConfig.cardSlot == UpgradeOfferCardSlot.NONE), 0, 1);
        }
        // One ball, two trails and two boosts fill every slot, so an offer can consist of upgrades
        // only.
        cards.StartRun(0, 2, 3, 4, 5);
        Assert.All(cards.Offers.GetRandomOfferCards(false, out _), card => Assert.True(card.owned));
    }

    [Fact]
    public void Most_offers_are_upgrades_and_most_rarities_are_common()
    {
        using var cards = new Cards();
        var (first, rarities) = (0, new Dictionary<UpgradeOfferCardRarityType, int>());
        for (var i = 0; i < Draws; i++)
        {
            cards.StartRun(0);
            var offer = cards.Offers.GetRandomOfferCards(false, out _);
            // Only the first card of an offer is counted. With card 0 alone carried, its upgrade
            // is expected there about nine times in ten.
            if (offer[0].owned) first++;
            rarities[offer[0].rarity] = rarities.GetValueOrDefault(offer[0].rarity) + 1;
        }
        Assert.InRange(first, 0.87 * Draws, 0.93 * Draws);
        Assert.InRange(rarities[COMMON], 0.56 * Draws, 0.64 * Draws);
        Assert.InRange(rarities[UNCOMMON], 0.21 * Draws, 0.29 * Draws);
        // The lower limit of 1 proves that a legendary card can come at all, the upper one allows
        // 60.
        Assert.InRange(rarities[LEGENDARY], 1, 0.03 * Draws);
    }

    [Fact]
    public void The_third_or_fourth_offer_has_a_bonus_card_if_it_can_hold_one()
    {
        using var cards = new Cards();
        var turns = new HashSet<int>();
        for (var run = 0; run < 50; run++)
        {
            cards.StartRun(0, 2);
            var offer = cards.Offers.GetRandomOfferCards(false, out var bonus);
            var turn = 1;
            // Turn ends as the number of the offer that held the bonus: it stays 1 if the first
            // offer had it, and each further draw adds one.
            for (; bonus < 0; turn++) offer = cards.Offers.GetRandomOfferCards(false, out bonus);
            turns.Add(turn);
            // The bonus is the last of the three cards, and it upgrades one that is carried.
            Assert.Equal((2, true, LEGENDARY, true), (bonus, offer[2].bonusCard, offer[2].rarity, offer[2].owned));
        }
        // Both turns must come up within the 50 runs, and no other.
        Assert.Equal([3, 4], turns.Order());

        cards.StartRun(0);                      // one card to upgrade is too few
        for (var i = 0; i < 10; i++)
        {
            cards.Offers.GetRandomOfferCards(false, out var none);
            Assert.Equal(-1, none);
        }
        cards.Offers.ForceBonusCardNextTime();
        var last = cards.Offers.GetRandomOfferCards(false, out var forced);
        // A forced bonus waits for an offer with an upgrade in it. Each offer passed over on the
        // way is checked to have had none, and a single carried card is then enough.
        for (; forced < 0; last = cards.Offers.GetRandomOfferCards(false, out forced)) Assert.DoesNotContain(last, card => card.owned);
        Assert.True(last[forced].owned);
    }

    [Fact]
    public void Cards_stay_with_the_ball_in_the_next_stage_of_a_dungeon()
    {
        using var cards = new Cards();
        var run = new LevelManager { m_player = new PlayerController(), m_eventName = "never begins" };
        Game.Current.Root.Add(new SceneObject("Level") { run });
        cards.StartRun(0, 2);
        // The session must be set before the run begins, because the start of a run decides
        // whether the carried cards are kept.
        run.SetDungeonSession(new Stage(IsContinuation: true));
        cards.StartRun();
        Assert.Equal([0, 2], cards.Offers.GetOwnedCards().Select(card => card.cardConfig.cardID));
        // The same level with a stage that continues nothing begins with empty hands.
        run.SetDungeonSession(new Stage(IsContinuation: false));
        cards.StartRun();
        Assert.Empty(cards.Offers.GetOwnedCards());
    }

    [Fact]
    public void A_refresh_raises_one_upgrade_to_a_high_rarity()
    {
        using var cards = new Cards();
        for (var i = 0; i < 100; i++)
        {
            cards.StartRun(0, 2, 4);
            var offer = cards.Offers.GetRandomOfferCards(true, out _);
            // Single fails on none as well as on two, so exactly one card is raised, and it is
            // never a new one.
            Assert.True(Assert.Single(offer, card => card.topTier) is { owned: true, rarity: RARE or EPIC or LEGENDARY });
        }
        // With nothing carried there is no upgrade to raise.
        cards.StartRun();
        Assert.DoesNotContain(cards.Offers.GetRandomOfferCards(true, out _), card => card.topTier);
    }

    /// <summary>
    /// The tests vary IsContinuation alone; the other members answer the same for both stages.
    /// </summary>
    sealed record Stage(bool IsContinuation) : IDungeonStageSession
    {
        public int StageNumber => 1;

        public int StageCount => 2;

        public string HudTitle => "";

        public void OnStageStarted() { }

        public void OnStageCleared(DungeonStageStats stats) { }

        public void OnRunFailed(DungeonStageStats stats) { }

        public string GetReviveDescription() => "";

        public InfiniteExitTexts GetExitTexts() => default!;
    }
}
