using System.Globalization;

namespace Spindrift.Meta;

/// <summary>
/// The player's ability cards between runs: the copies and level of each, the deck, and the contents of chests. Cards are identified by
/// their index in <see cref="configCards"/>. Added copies are saved only when <see cref="SaveCard"/> is called.
/// </summary>
public sealed partial class CardsManager : Component
{
    internal const string Copies = "crd_", Levels = "crd_lv_";

    const string Tutorial = "crd_tut";
    const int LastMaxCount = 150;

    /// <summary>The number of copies that each of the first levels costs.</summary>
    static readonly int[] s_maxCounts = [3, 5, 8, 12, 20, 28, 40, 55, 75, 100];

    sealed class Shared
    {
        public CardsManager? Instance;
    }

    public CardConfig[] configCards = [];

    /// <summary>Pictures for prizes of coins and gems.</summary>
    public Sprite? m_coinsSprite, m_gemSprite;

    /// <summary>Whether only cards from the deck can appear in a run. Otherwise all owned cards can.</summary>
    public bool _useDeck;

    int[] _cardsCountOpened = [], _cardsLevel = [];
    IPrefs _prefs = null!;
    int _tutorialStep;

    public static CardsManager? Instance => Game.Shared<Shared>().Instance.Live();

    public CardConfig[] ConfigCards => configCards;

    public bool UseDeck => _useDeck;

    /// <summary>Index of the card that the lobby shows in detail.</summary>
    public int SelectedCardId { get; set; }

    /// <summary>Whether the selected card was opened from a slot of the deck.</summary>
    public bool SelectedCardIsActive { get; set; }

    /// <summary>Whether the window of the selected card must explain how cards are levelled up.</summary>
    public bool SelectedCardTutorial { get; set; }

    public CardConfig GetCardConfig(int cardIndex) => configCards[cardIndex];

    /// <summary>The number of copies that it costs to advance from a level. There is no highest level.</summary>
    public int GetCardMaxCount(int level) => level >= 0 && level < s_maxCounts.Length ? s_maxCounts[level] : LastMaxCount;

    /// <param name="fillAmount">1 when there are enough copies for the next level, otherwise 0.</param>
    public void GetCardInformation(
        int cardIndex, out string cardName, out int level, out int cardCount, out int maxCardCount, out Sprite? cardIcon,
        out float fillAmount)
    {
        var config = configCards[cardIndex];
        (cardName, cardIcon) = (config.cardName, config.cardSprite);
        level = _cardsLevel[cardIndex];
        cardCount = _cardsCountOpened[cardIndex];
        maxCardCount = GetCardMaxCount(level);
        fillAmount = cardCount >= maxCardCount ? 1 : 0;
    }

    public CardStanding Standing(int cardIndex) =>
        new(configCards[cardIndex], _cardsLevel[cardIndex], _cardsCountOpened[cardIndex], GetCardMaxCount(_cardsLevel[cardIndex]));

    /// <summary>Whether any card has enough copies for its next level.</summary>
    public bool CanUpgradeAny()
    {
        for (var i = 0; i < configCards.Length; i++)
            if (Standing(i).CanUpgrade) return true;
        return false;
    }

    /// <summary>Whether the player owns the card.</summary>
    public bool CardOpened(int cardIndex) => _cardsCountOpened[cardIndex] > 0 || _cardsLevel[cardIndex] > 0;

    /// <summary>Raises the level of a card and subtracts the copies. The caller must make sure that there are enough.</summary>
    public void UpgradeCard(int cardIndex)
    {
        var config = configCards[cardIndex];
        _cardsCountOpened[cardIndex] -= GetCardMaxCount(_cardsLevel[cardIndex]);
        var level = ++_cardsLevel[cardIndex];
        _prefs.SetInt(Copies + config.cardName, _cardsCountOpened[cardIndex]);
        _prefs.SetInt(Levels + config.cardName, level);
        Resolver.Find<IEventBus>()?.Send(GameplayEvents.CardUpgraded, new Dictionary<string, string>
        {
            ["cardType"] = config.Category,
            ["cardName"] = config.cardName,
            ["newLevel"] = (level + 1).ToString(CultureInfo.InvariantCulture),
        });
    }

    public void AddCard(int id, int count) => _cardsCountOpened[id] += count;

    /// <summary>Adds copies of a card by its name. An unknown name changes nothing.</summary>
    public void MarkCardAsReceived(string cardName, int count)
    {
        var index = Array.FindIndex(configCards, config => config.cardName == cardName);
        if (index >= 0) AddCard(index, count);
    }

    /// <summary>Saves the copies of all cards. New cards can appear from the next run on.</summary>
    public void SaveCard()
    {
        for (var i = 0; i < configCards.Length; i++) _prefs.SetInt(Copies + configCards[i].cardName, _cardsCountOpened[i]);
        if (!_useDeck) _currentCardSlotIDs = OwnedCards();
    }

    public void SaveTutorialSteps() => _prefs.SetInt(Tutorial, _tutorialStep);

    /// <summary>Creates fresh offer cards for the next run, grouped by the kind of place that they take on the ball.</summary>
    public void GetOfferCard(out List<OfferCard> balls, out List<OfferCard> trails, out List<OfferCard> boosts)
    {
        balls = [];
        trails = [];
        boosts = [];
        foreach (var index in _currentCardSlotIDs)
        {
            if (index < 0) continue;
            var card = BuildFreshOfferCard(configCards[index], _cardsLevel[index]);
            switch (card.cardConfig.cardSlot)
            {
                case UpgradeOfferCardSlot.BALL: balls.Add(card); break;
                case UpgradeOfferCardSlot.TRAIL: trails.Add(card); break;
                case UpgradeOfferCardSlot.NONE: boosts.Add(card); break;
            }
        }
    }

    public OfferCard BuildFreshOfferCard(CardConfig config, int level) => new()
    {
        cardConfig = config, cardLevel = level, cardUpgradeCount = 1, isNew = true,
        cardUpgradeBase = FormUpgradeIndexesBase(config), cardUpgradeSpec = FormUpgradeIndexesSpec(config, level),
    };

    /// <summary>Creates the counters of upgrade steps for the base parameters of a card, all 0.</summary>
    public float[] FormUpgradeIndexesBase(CardConfig config) => new float[Count(config, isBase: true, cardLevel: 0)];

    /// <summary>Creates the upgrade counters, all 0, for the special parameters that a card level (from 0) has unlocked.</summary>
    public float[] FormUpgradeIndexesSpec(CardConfig config, int cardLevel) => new float[Count(config, isBase: false, cardLevel)];

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        _prefs = Resolver.Need<IPrefs>();
        _tutorialStep = _prefs.GetCount(Tutorial);
        _cardsCountOpened = [.. configCards.Select(config => _prefs.GetCount(Copies + config.cardName, config.cardDefaultCount))];
        _cardsLevel = [.. configCards.Select(config => _prefs.GetCount(Levels + config.cardName))];
        _currentCardSlotIDs = _useDeck ? StoredDeck() : OwnedCards();
    }

    int[] OwnedCards() => [.. Enumerable.Range(0, configCards.Length).Where(CardOpened)];

    static int Count(CardConfig config, bool isBase, int cardLevel)
    {
        var count = 0;
        for (var i = 0; i < 3; i++)
            if (config.Param(isBase, i) is { Exists: true } param && (isBase || param.lockLevel <= cardLevel + 1)) count++;
        return count;
    }
}
