using System.Globalization;

namespace Spindrift.Meta;

/// <summary>
/// The player's ability cards between runs: copies and level of each, the deck, and what chests add. A card's index in
/// <see cref="configCards"/> is its index everywhere. Copies that come from outside are kept once <see cref="SaveCard"/> is called.
/// </summary>
public sealed partial class CardsManager : Component
{
    internal const string Copies = "crd_", Levels = "crd_lv_";

    const string Tutorial = "crd_tut";
    const int LastMaxCount = 150;

    /// <summary>Copies that each of the first levels costs.</summary>
    static readonly int[] s_maxCounts = [3, 5, 8, 12, 20, 28, 40, 55, 75, 100];

    sealed class Shared
    {
        public CardsManager? Instance;
    }

    public CardConfig[] configCards = [];

    /// <summary>Pictures of the prizes that are no cards.</summary>
    public Sprite? m_coinsSprite, m_gemSprite;

    /// <summary>Only cards that the player put into one of eight slots come into a run. Otherwise all owned ones do.</summary>
    public bool _useDeck;

    int[] _cardsCountOpened = [], _cardsLevel = [];
    IPrefs _prefs = null!;
    int _tutorialStep;

    public static CardsManager? Instance => Game.Shared<Shared>().Instance.Live();

    public CardConfig[] ConfigCards => configCards;

    public bool UseDeck => _useDeck;

    /// <summary>The card that the lobby shows in detail.</summary>
    public int SelectedCardId { get; set; }

    /// <summary>It was picked from a deck slot.</summary>
    public bool SelectedCardIsActive { get; set; }

    /// <summary>Its window has to explain how cards are levelled up.</summary>
    public bool SelectedCardTutorial { get; set; }

    public CardConfig GetCardConfig(int cardIndex) => configCards[cardIndex];

    /// <summary>Copies that it takes to leave a level. There is no highest one.</summary>
    public int GetCardMaxCount(int level) => level >= 0 && level < s_maxCounts.Length ? s_maxCounts[level] : LastMaxCount;

    /// <param name="fillAmount">1 as soon as the copies suffice, 0 until then.</param>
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

    /// <summary>Some card has the copies for its next level.</summary>
    public bool CanUpgradeAny()
    {
        for (var i = 0; i < configCards.Length; i++)
            if (Standing(i).CanUpgrade) return true;
        return false;
    }

    /// <summary>The player owns the card.</summary>
    public bool CardOpened(int cardIndex) => _cardsCountOpened[cardIndex] > 0 || _cardsLevel[cardIndex] > 0;

    /// <summary>Pays a level with copies. Whoever calls it makes sure that there are enough.</summary>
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

    /// <summary>A name that no card has changes nothing.</summary>
    public void MarkCardAsReceived(string cardName, int count)
    {
        var index = Array.FindIndex(configCards, config => config.cardName == cardName);
        if (index >= 0) AddCard(index, count);
    }

    /// <summary>Keeps the copies of all cards. New ones come into the next run.</summary>
    public void SaveCard()
    {
        for (var i = 0; i < configCards.Length; i++) _prefs.SetInt(Copies + configCards[i].cardName, _cardsCountOpened[i]);
        if (!_useDeck) _currentCardSlotIDs = OwnedCards();
    }

    public void SaveTutorialSteps() => _prefs.SetInt(Tutorial, _tutorialStep);

    /// <summary>A fresh card for each that may come into a run, by the place that it takes there.</summary>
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

    /// <summary>Upgrade steps of the card's base parameters, none taken yet.</summary>
    public float[] FormUpgradeIndexesBase(CardConfig config) => new float[Count(config, isBase: true, cardLevel: 0)];

    /// <summary>The same for the special parameters that the card's level, from 0, has unlocked.</summary>
    public float[] FormUpgradeIndexesSpec(CardConfig config, int cardLevel) => new float[Count(config, isBase: false, cardLevel)];

    protected override void Wake()
    {
        Game.Shared<Shared>().Instance = this;
        _prefs = Resolver.Need<IPrefs>();
        _tutorialStep = _prefs.GetInt(Tutorial, 0);
        _cardsCountOpened = [.. configCards.Select(config => _prefs.GetInt(Copies + config.cardName, config.cardDefaultCount))];
        _cardsLevel = [.. configCards.Select(config => _prefs.GetInt(Levels + config.cardName, 0))];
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
