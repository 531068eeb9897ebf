namespace Spindrift.Meta;

/// <summary>Rolls the contents of chests. Cards are added at once; coins and gems must be credited by the caller.</summary>
public sealed partial class CardsManager
{
    /// <summary>The contents of the first common chests in order: card, copies, coins.</summary>
    static readonly (AbilityRecord Card, int Copies, int Coins)[] s_firstChests =
        [(PowerAbility.Record, 2, 35), (IncomeAbility.Record, 3, 0), (BounceAbility.Record, 1, 50), (BurnAbility.Record, 1, 30)];

    public List<PrizeInformation> CalculatePrizes(ChestType chestType)
    {
        var prizes = new List<PrizeInformation>();
        switch (chestType)
        {
            case ChestType.RARE:
                AddCards(prizes, kinds: new(2, 3), copies: new(2, 4));
                AddCoins(prizes, chance: 50, new(50, 250));
                break;
            case ChestType.EPIC:
                AddCards(prizes, kinds: new(3, 4), copies: new(4, 9));
                AddCoins(prizes, chance: 100, new(100, 500));
                prizes.Add(new PrizeInformation(PrizeType.GEM, "Gems", m_gemSprite, Roll(new(3, 6))));
                break;
            case ChestType.STORE:
                AddCards(prizes, kinds: new(1, 2), copies: new(1, 2));
                AddCoins(prizes, chance: 100, new(50, 150));
                break;
            default:
                if (_tutorialStep < s_firstChests.Length) AddFirst(prizes);
                else
                {
                    AddCards(prizes, kinds: new(1, 2), copies: new(1, 2));
                    AddCoins(prizes, chance: 20, new(25, 100));
                }
                break;
        }
        return prizes;
    }

    /// <summary>
    /// Gives cards that were bought for gems. Each is one kind of card, with as many copies as in an epic chest, or with a fifth of what
    /// its next level costs if that is more: otherwise gems would be worth less and less.
    /// </summary>
    public List<PrizeInformation> CalculateBoughtCards(int count)
    {
        var (prizes, cards) = (new List<PrizeInformation>(), UnlockedCards());
        for (var i = 0; i < count; i++)
        {
            var card = cards[Dice.Range(0, cards.Length)];
            Give(prizes, card, Math.Max(Roll(new(4, 9)), GetCardMaxCount(_cardsLevel[card]) / 5));
        }
        return prizes;
    }

    void AddFirst(List<PrizeInformation> prizes)
    {
        var (card, copies, coins) = s_firstChests[_tutorialStep++];
        Give(prizes, card.Id, copies);
        if (coins > 0) prizes.Add(Coins(coins));
    }

    void AddCards(List<PrizeInformation> prizes, IntRange kinds, IntRange copies)
    {
        var cards = UnlockedCards();
        VNRandom.ShuffleList(cards);
        foreach (var card in cards.Take(Roll(kinds))) Give(prizes, card, Roll(copies));
    }

    /// <summary>The cards that chests can hold by now.</summary>
    int[] UnlockedCards()
    {
        var runs = Resolver.Need<IGlobalVariables>().GetCampaignRunsCount();
        return [.. Enumerable.Range(0, configCards.Length).Where(i => configCards[i].unlockLevel <= runs)];
    }

    void Give(List<PrizeInformation> prizes, int card, int copies)
    {
        AddCard(card, copies);
        prizes.Add(new PrizeInformation(PrizeType.CARD, configCards[card].cardName, configCards[card].cardSprite, copies, card));
    }

    void AddCoins(List<PrizeInformation> prizes, int chance, IntRange amount)
    {
        if (Dice.Range(0, 100) < chance) prizes.Add(Coins(Roll(amount)));
    }

    PrizeInformation Coins(int amount) => new(PrizeType.COINS, "Coins", m_coinsSprite, amount);

    /// <summary>Returns a random number between both ends, which are included.</summary>
    static int Roll(IntRange range) => Dice.Range(range.Min, range.Max + 1);
}
