namespace Spindrift.Meta;

/// <summary>Draws the cards of an offer.</summary>
public sealed partial class UpgradeOfferManager
{
    const int CardsOfOffer = 3, NewCardChance = 10;

    /// <summary>The number of offers until the next bonus card. At 0 or below, the next suitable offer gets one.</summary>
    int _stepToAdsCard;

    bool _forceBonusCardNextTime;

    /// <summary>Adds a bonus card to the next offer that contains an upgrade.</summary>
    public void ForceBonusCardNextTime() => _forceBonusCardNextTime = true;

    /// <summary>
    /// Draws up to three cards, mostly upgrades of cards that the ball has. Sometimes the last one is a legendary bonus card.
    /// </summary>
    /// <param name="useTopTier">Whether one of the upgrades gets a high rarity.</param>
    /// <param name="bonusCardIndex">The position of the bonus card in the offer, or -1.</param>
    public List<OfferCard> GetRandomOfferCards(bool useTopTier, out int bonusCardIndex)
    {
        var carried = CountOwned();
        var offer = new List<OfferCard>(CardsOfOffer);
        var fresh = NewCards(carried, offer);
        var upgrades = GetAvailableUpgradeCards();
        var total = fresh.Count + upgrades.Count;
        var hasBonus = IsBonusDue(total, upgrades.Count);

        while (offer.Count < Math.Min(total, CardsOfOffer) && fresh.Count + upgrades.Count > 0)
        {
            if (upgrades.Count > 0 && (fresh.Count == 0 || Dice.Range(0, 100) >= NewCardChance))
            {
                Take(upgrades, offer);
                continue;
            }
            carried = carried.With(Take(fresh, offer));
            fresh = NewCards(carried, offer);
        }
        bonusCardIndex = hasBonus ? MarkBonus(offer) : -1;
        if (useTopTier) MarkTopTier(offer);
        return offer;
    }

    public UpgradeOfferCardRarityType GetRandomRarityByChance() => Dice.Range(0f, 100f) switch
    {
        < 60 => UpgradeOfferCardRarityType.COMMON,
        < 85 => UpgradeOfferCardRarityType.UNCOMMON,
        < 95 => UpgradeOfferCardRarityType.RARE,
        < 99 => UpgradeOfferCardRarityType.EPIC,
        _ => UpgradeOfferCardRarityType.LEGENDARY,
    };

    /// <summary>Draws a random rarity, which is at least rare if a high one is requested.</summary>
    public UpgradeOfferCardRarityType GetRandomRarityTopTier(bool useTopTier)
    {
        if (!useTopTier) return GetRandomRarityByChance();
        return Dice.Range(0f, 100f) switch
        {
            < 35 => UpgradeOfferCardRarityType.RARE,
            < 70 => UpgradeOfferCardRarityType.EPIC,
            _ => UpgradeOfferCardRarityType.LEGENDARY,
        };
    }

    static int OffersToBonus() => Dice.Range(3, 5);

    bool IsBonusDue(int total, int upgrades)
    {
        _stepToAdsCard--;
        var isRegular = (_stepToAdsCard <= 0 || _forceBonusCardNextTime) && total >= 4 && upgrades >= 2;
        if (!isRegular && !(_forceBonusCardNextTime && upgrades >= 1)) return false;
        _stepToAdsCard = OffersToBonus();
        return true;
    }

    OfferCard Take(List<OfferCard> candidates, List<OfferCard> offer)
    {
        var index = Dice.Range(0, candidates.Count);
        var card = candidates[index];
        candidates.RemoveAt(index);
        card.rarity = GetRandomRarityByChance();
        offer.Add(card);
        return card;
    }

    int MarkBonus(List<OfferCard> offer)
    {
        if (AnyUpgrade(offer) is not { } card) return -1;
        card.bonusCard = true;
        card.rarity = UpgradeOfferCardRarityType.LEGENDARY;
        offer.Remove(card);
        offer.Add(card);
        _forceBonusCardNextTime = false;
        return offer.Count - 1;
    }

    void MarkTopTier(List<OfferCard> offer)
    {
        if (AnyUpgrade(offer) is not { } card) return;
        card.topTier = true;
        card.rarity = GetRandomRarityTopTier(useTopTier: true);
    }

    static OfferCard? AnyUpgrade(List<OfferCard> offer)
    {
        var upgrades = offer.FindAll(card => !card.isNew);
        return upgrades.Count == 0 ? null : upgrades[Dice.Range(0, upgrades.Count)];
    }

    Carried CountOwned() =>
        new(GetWeaponCountOwned(_offerCardWeaponBalls), GetWeaponCountOwned(_offerCardWeaponTrails), GetWeaponCountOwned(_offerCardBoosts));

    List<OfferCard> NewCards(Carried carried, List<OfferCard> offer) =>
        GetAvailableNewCards(carried.Balls < _ballSlots, carried.Trails < _trailSlots, carried.Boosts < _boostSlots, offer);

    /// <summary>The number of cards on the ball, by kind.</summary>
    readonly record struct Carried(int Balls, int Trails, int Boosts)
    {
        public Carried With(OfferCard card) => card.cardConfig.cardSlot switch
        {
            UpgradeOfferCardSlot.BALL => this with { Balls = Balls + 1 },
            UpgradeOfferCardSlot.TRAIL => this with { Trails = Trails + 1 },
            _ => this with { Boosts = Boosts + 1 },
        };
    }
}
