/*
 * Checks the collection behind the cards: copies and levels, what chests and gems bring, the deck,
 * and the arithmetic of parameters. Most tests go through the Cards fixture and call CardsManager
 * directly. Those about saving close one fixture and open another on the same storage, so they see
 * only what was really stored. Levels are counted from 0 in storage, while events and unlock
 * levels count from 1.
 */
using Spindrift.Dormant;

namespace Spindrift.Tests;

public sealed class CardsManagerTests
{
    [Fact]
    public void Copies_are_paid_for_levels_and_both_are_kept()
    {
        var files = new MemoryStorage();
        using (var cards = new Cards(files: files))
        {
            // Each card starts with one copy here, so three more make 4, and one more for "Card 2"
            // makes 2. A name that no card has must change nothing.
            cards.Collection.AddCard(0, 3);
            cards.Collection.MarkCardAsReceived("Card 2", 1);
            cards.Collection.MarkCardAsReceived("Nobody", 1);
            Assert.Equal(((4, 0), (2, 0)), (cards[0], cards[2]));
            cards.Collection.GetCardInformation(0, out _, out _, out _, out var needed, out _, out var fill);
            // The first level costs 3 copies. With 4 in hand the fill is 1, not 4/3.
            Assert.Equal((3, 1), (needed, fill));
            cards.Collection.GetCardInformation(2, out _, out _, out _, out _, out _, out fill);
            // 2 copies of 3 still read as 0.
            Assert.Equal(0, fill);

            cards.Collection.UpgradeCard(0);
            // 4 copies less the price of 3 leave 1, and the level goes from 0 to 1.
            Assert.Equal((1, 1), cards[0]);
            // The event counts levels from 1, so stored level 1 is announced as 2.
            Assert.Equal("card_upgraded cardType=BALL cardName=Card 0 newLevel=2", cards.Told);
            cards.Collection.SaveCard();
        }
        using var later = new Cards(files: files);
        // Card 1 was never touched and still has its first copy.
        Assert.Equal(((1, 1), (2, 0), (1, 0)), (later[0], later[2], later[1]));
        // The price stops rising at level 10: level 99 costs the same 150.
        Assert.Equal([3, 100, 150, 150], ((int[])[0, 9, 10, 99]).Select(later.Collection.GetCardMaxCount));
    }

    [Fact]
    public void The_record_of_the_whole_collection_is_stored_only_if_it_was_loaded()
    {
        using var cards = new Cards();
        // Nothing has been loaded yet, so this call must leave no key behind, which keeps an
        // unread record from being overwritten with an empty one.
        cards.Collection.SaveDataCollectionHeader();
        Assert.False(Preferences.Has("cu_crd"));
        cards.Collection.LoadDataCollectionHeader();
        cards.Collection.SaveDataCollectionHeader();
        Assert.Contains("\"collection\": []", Preferences.GetText("cu_crd"));
    }

    [Fact]
    public void The_first_common_chests_always_hold_the_same()
    {
        var files = new MemoryStorage();
        // Each entry reads as kind, count and id: "CARD 2 of 0" is two copies of card 0. Cards 7
        // and 8 come although they are not unlocked yet, so these chests ignore the lock.
        string[] expected = ["CARD 2 of 0, COINS 35 of 0", "CARD 3 of 1", "CARD 1 of 7, COINS 50 of 0", "CARD 1 of 8, COINS 30 of 0"];
        for (var i = 0; i < expected.Length; i++)
        {
            // Every chest is opened in a new game with another seed, so the saved step must decide
            // what is in it, not chance.
            using var cards = new Cards(files: files, seed: i, copies: 0);
            Assert.Equal(expected[i], Shown(cards.Collection.CalculatePrizes(ChestType.COMM)));
            cards.Collection.SaveCard();
            // Stored apart from the cards; it lets the next game go on with the chest that
            // follows.
            cards.Collection.SaveTutorialSteps();
        }
        using var later = new Cards(files: files, copies: 0);
        Assert.Equal([0, 1, 7, 8], Enumerable.Range(0, 9).Where(later.Collection.CardOpened));
        var fifth = later.Collection.CalculatePrizes(ChestType.COMM).Where(p => p.prizeType == PrizeType.CARD);
        // From the fifth chest on the lock counts again, which leaves cards 0 to 3.
        Assert.All(fifth, p => Assert.InRange(p.id, 0, 3));
    }

    [Theory]
    [InlineData(ChestType.RARE, 2, 3, 2, 4, 50, 250, 0.5)]
    [InlineData(ChestType.EPIC, 3, 4, 4, 9, 100, 500, 1)]
    [InlineData(ChestType.STORE, 1, 2, 1, 2, 50, 150, 1)]
    public void Chests_hold_different_unlocked_cards_and_coins(
        ChestType chest, int leastKinds, int mostKinds, int leastCopies, int mostCopies, int leastCoins, int mostCoins, double coinShare)
    {
        const int Rolls = 300;
        // Starting without copies makes the sum at the end equal to what the chests gave.
        using var cards = new Cards(copies: 0);
        var (kinds, copies, coins, added) = (new HashSet<int>(), new HashSet<int>(), new List<int>(), 0);
        for (var i = 0; i < Rolls; i++)
        {
            var prizes = cards.Collection.CalculatePrizes(chest);
            var found = prizes.FindAll(p => p.prizeType == PrizeType.CARD);
            Assert.Equal(found.Count, found.Select(p => p.id).Distinct().Count());
            Assert.All(found, p => Assert.InRange(p.id, 0, 3));         // the others wait for more campaign runs
            kinds.Add(found.Count);
            foreach (var p in found) copies.Add(p.count);
            added += found.Sum(p => p.count);
            coins.AddRange(prizes.Where(p => p.prizeType == PrizeType.COINS).Select(p => p.count));
            // Gems come in epic chests only, as one prize of 3 to 6.
            Assert.Equal(chest == ChestType.EPIC ? 1 : 0, prizes.Count(p => p is { prizeType: PrizeType.GEM, count: >= 3 and <= 6 }));
        }
        // The sets must match the whole range, so every number of kinds has to occur and none
        // outside it. The same goes for copies below.
        Assert.Equal(Enumerable.Range(leastKinds, mostKinds - leastKinds + 1), kinds.Order());
        Assert.Equal(Enumerable.Range(leastCopies, mostCopies - leastCopies + 1), copies.Order());
        Assert.Equal((true, true), (coins.Min() >= leastCoins, coins.Max() <= mostCoins));
        // For a rare chest, 0.5 allows 120 to 180 coin prizes in 300 rolls.
        Assert.InRange(coins.Count / (double)Rolls, coinShare - 0.1, coinShare + 0.1);
        // CalculatePrizes does more than list the prizes: it has already added the copies to the
        // collection.
        Assert.Equal(added, Enumerable.Range(0, 4).Sum(card => cards[card].Copies));
    }

    [Theory]
    [InlineData(0, 4, 9)]
    [InlineData(6, 8, 9)]
    [InlineData(10, 30, 30)]
    public void A_card_for_gems_brings_more_copies_when_levels_cost_more(int level, int least, int most)
    {
        // A thousand copies of each card pay for the ten levels of the last case.
        using var cards = new Cards(copies: 1000);
        for (var card = 0; card < cards.Collection.configCards.Length; card++)
            for (var i = 0; i < level; i++) cards.Collection.UpgradeCard(card);
        var bought = cards.Collection.CalculateBoughtCards(10);
        Assert.Equal(10, bought.Count);
        Assert.All(bought, prize => Assert.InRange(prize.count, least, most));
    }

    [Fact]
    public void A_run_gets_fresh_cards_with_the_parameters_that_their_levels_unlock()
    {
        // Ball 0, trail 1, boosts 2 and 3, and none of them owned until copies are added.
        using var cards = new Cards("btox", copies: 0);
        cards.Collection.AddCard(0, 30);
        cards.Collection.AddCard(2, 1);
        cards.Collection.UpgradeCard(0);
        cards.Collection.SaveCard();
        cards.Collection.GetOfferCard(out var balls, out var trails, out var boosts);
        // Trail 1 and boost 3 have no copies and stay out of the run.
        Assert.Equal((0, 2), (trails.Count, Assert.Single(boosts).cardConfig.cardID));
        var card = Assert.Single(balls);
        Assert.Equal((1, 1, true, false), (card.cardLevel, card.cardUpgradeCount, card.isNew, card.owned));
        // Stored level 1 counts as level 2, which opens "Critical" but not yet "Reach" at 4. Boost
        // 2 at stored level 0 has neither, and stored level 3 would open both.
        Assert.Equal((1, 1), (card.cardUpgradeBase.Length, card.cardUpgradeSpec.Length));
        Assert.Empty(boosts[0].cardUpgradeSpec);
        Assert.Equal(2, cards.Collection.FormUpgradeIndexesSpec(card.cardConfig, 3).Length);
    }

    [Fact]
    public void A_deck_keeps_its_slots()
    {
        var files = new MemoryStorage();
        using (var cards = new Cards(files: files, copies: 0, deck: true))
        {
            var deck = cards.Collection;
            foreach (var card in (int[])[3, 5, 7]) deck.SetNewCard(card);
            deck.ClearCardFromActive(5);
            deck.SaveCard();
            // Cards go into the first free slots. Taking out 5 moves 7 up from slot 2 to slot 1,
            // and -1 marks an empty slot.
            Assert.Equal([3, 7, -1, -1], Enumerable.Range(0, 4).Select(deck.GetCardInSlot));
            Assert.Equal((true, false, true), (deck.HasCardInActive(7), deck.HasCardInActive(5), deck.HasEmptySlot));
            Assert.Equal(["Card 3", "Card 7"], deck.GetPocketCardConfigs().Select(config => config.cardName));
            // The slots run from 0 to 7. Slot 8 answers like an empty one and leaves the single
            // log entry checked next.
            Assert.Equal(-1, deck.GetCardInSlot(8));
            Assert.Equal("WRONG BEHAVIOUR", Assert.Single(cards.Log).Text);
            // Puts card 1 into slot 7. No SaveCard follows here, yet the later game must find it.
            deck.SetReplaceCard(1, 7);
        }
        using var later = new Cards(files: files, deck: true);
        Assert.Equal([3, 7, -1, -1, -1, -1, -1, 1], Enumerable.Range(0, 8).Select(later.Collection.GetCardInSlot));
    }

    /// <summary>
    /// Letters become lower case, those outside ASCII leave nothing behind, and each run of spaces
    /// and signs becomes one underscore, with none at either end.
    /// </summary>
    [Theory]
    [InlineData("Chain Lightning", "chain_lightning")]
    [InlineData("  Über - 2 (x)! ", "ber_2_x")]
    [InlineData("Été", "t")]
    public void Names_become_keys(string name, string slug) => Assert.Equal(slug, ContentText.Slug(name));

    [Theory]
    [InlineData(ValueChangeType.ADD, 8, 0.5f, 4, 2, 9.5f)]
    [InlineData(ValueChangeType.SUBSTRACT, 8, 0.5f, 4, 2, 6.5f)]
    public void Levels_count_a_quarter_of_an_upgrade(
        ValueChangeType change, float first, float step, int level, float upgrades, float value)
    {
        var parameter = new CardParameter { initialValue = first, upgradeValue = step, changeType = change };
        // Level 4 counts as 4 / 4 = 1 upgrade, and with the 2 of the run that makes 3: 8 + 3 * 0.5
        // = 9.5, or 6.5 when subtracting. The last argument is the number of decimals compared.
        Assert.Equal(value, parameter.Value(level, upgrades), 4);
    }

    [Theory]
    [InlineData(9, 2.6f, new[] { 0, 1 })]
    [InlineData(12, 1, new[] { 0 })]
    [InlineData(40, 1, new[] { 0 })]
    public void Upgrades_shorten_no_time_below_a_second_and_then_leave_it_out(float upgrades, float seconds, int[] improvable)
    {
        var recharge = new CardParameter
        {
            parameterType = ParameterType.TIME, initialValue = 8, upgradeValue = 0.6f, changeType = ValueChangeType.SUBSTRACT,
        };
        var card = new CardConfig { baseParam1 = new CardParameter { upgradeValue = 1 }, baseParam2 = recharge };
        // 8 - 9 * 0.6 = 2.6 stands as it is. 12 upgrades would give 0.8 and 40 would give -16, so
        // both stop at 1. Then index 1 is no longer improvable, while index 0, which is no such
        // time, stays.
        Assert.Equal(seconds, recharge.Value(0, upgrades), 4);
        Assert.Equal(improvable, new OfferCard { cardConfig = card, cardUpgradeBase = [upgrades, upgrades] }.Improvable(isBase: true));
    }

    static string Shown(List<PrizeInformation> prizes) =>
        string.Join(", ", prizes.Select(p => $"{p.prizeType} {p.count} of {p.id}"));
}
