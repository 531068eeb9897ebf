namespace Spindrift.Meta;

/// <summary>The skins of one kind, balls or trails: the collected cards and the current skin. Every change is saved at once.</summary>
sealed class SkinShelf
{
    readonly IPrefs _prefs = Resolver.Need<IPrefs>();
    readonly SkinConfig[] _configs;
    readonly string _cardsKey, _wornKey;
    readonly int[] _cards;

    internal SkinShelf(SkinConfig[] configs, string cardsKey, string wornKey)
    {
        (_configs, _cardsKey, _wornKey) = (configs, cardsKey, wornKey);
        _cards = [.. configs.Select(config => _prefs.GetCount(cardsKey + config.skinName))];
        // The first skin replaces a saved one that no longer exists.
        Worn = _prefs.GetInt(wornKey, 0) is var id && id >= 0 && id < configs.Length ? id : 0;
    }

    internal int Worn { get; private set; }

    internal void Wear(int id) => _prefs.SetInt(_wornKey, Worn = id);

    internal bool IsUnlocked(int id, out float progress, out int cardsNow)
    {
        var needed = _configs[id].cardCount;
        cardsNow = _cards[id];
        progress = needed > 0 ? (float)cardsNow / needed : 1;
        return cardsNow >= needed;
    }

    internal int[] Locked(SkinType type) =>
        [.. Enumerable.Range(0, _configs.Length).Where(id => _configs[id].skinType == type && !IsUnlocked(id, out _, out _))];

    /// <summary>Adds cards to a skin, but not more than it still needs.</summary>
    internal PrizeInformation Give(int id, int cards)
    {
        var config = _configs[id];
        cards = Math.Min(cards, config.cardCount - _cards[id]);
        _prefs.SetInt(_cardsKey + config.skinName, _cards[id] += cards);
        return new PrizeInformation(PrizeType.CARD, config.skinName, config.skinSprite, cards);
    }
}
