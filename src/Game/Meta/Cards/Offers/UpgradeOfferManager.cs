namespace Spindrift.Meta;

/// <summary>
/// The cards of a run: which can be offered, which ones the ball has, and how many refreshes, take-alls and revives are left. Offers and
/// the ball share the same card objects, so marks that are set for an offer stay until they are cleared.
/// </summary>
public sealed partial class UpgradeOfferManager : Component, IUpgradeOfferManager
{
    internal const int AdRefreshesOfRun = 3, TakeAllsOfRun = 2, RevivesOfRun = 3;

    sealed class Shared
    {
        public UpgradeOfferManager? Instance;
    }

    /// <summary>Menu events that start a run.</summary>
    public string[] m_eventNames = [BehaviourEvents.StartLevel];

    /// <summary>The number of cards of each kind that fit into a run.</summary>
    public int _ballSlots, _trailSlots, _boostSlots = 2;

    List<OfferCard>? _offerCardWeaponBalls, _offerCardWeaponTrails, _offerCardBoosts;
    IGlobalStatesController? _states;

    public static UpgradeOfferManager? Instance => Game.Shared<Shared>().Instance.Live();

    public int BallSlot
    {
        get => _ballSlots;
        set => _ballSlots = value;
    }

    public int TrailSlot
    {
        get => _trailSlots;
        set => _trailSlots = value;
    }

    public int BoostSlots
    {
        get => _boostSlots;
        set => _boostSlots = value;
    }

    /// <summary>How many are left in this run.</summary>
    public int RefreshFreeCount { get; set; }

    /// <inheritdoc cref="RefreshFreeCount"/>
    public int RefreshAdsCount { get; set; }

    /// <inheritdoc cref="RefreshFreeCount"/>
    public int ObtainAllCount { get; set; }

    /// <inheritdoc cref="RefreshFreeCount"/>
    public int ReviveCount { get; set; }

    public int CurrentPrizeID { get; set; }

    public bool HasEvent(string eventName) => m_eventNames.Contains(eventName);

    /// <summary>Prepares a new run: the ball has no cards, and all counters are full.</summary>
    public void PrepareAvailableCardList()
    {
        if (CardsManager.Instance is not { } collection) return;
        collection.GetOfferCard(out _offerCardWeaponBalls, out _offerCardWeaponTrails, out _offerCardBoosts);
        RefreshFreeCount = Math.Max(0, Resolver.Find<IGameParameters>()?.GetInt("cards", "freeRefreshes", 1) ?? 1);
        (RefreshAdsCount, ObtainAllCount, ReviveCount) = (AdRefreshesOfRun, TakeAllsOfRun, RevivesOfRun);
        _stepToAdsCard = OffersToBonus();
    }

    public bool HasAnyOffers() => _offerCardBoosts != null && (GetOwnedCards().Count > 0 || NewCards(CountOwned(), []).Count > 0);

    public int GetWeaponCountOwned(IReadOnlyList<OfferCard>? list) => list?.Count(IsCarried) ?? 0;

    public List<OfferCard> GetAvailableUpgradeCards() => [.. AllCards().Where(IsCarried)];

    /// <summary>Returns the cards of the permitted kinds that are neither on the ball nor already picked for the offer.</summary>
    public List<OfferCard> GetAvailableNewCards(
        bool canAddBallCards, bool canAddTrailCards, bool canAddBoostCards, IReadOnlyCollection<OfferCard> pickedCard)
    {
        var found = new List<OfferCard>();
        if (canAddBallCards) Add(_offerCardWeaponBalls);
        if (canAddTrailCards) Add(_offerCardWeaponTrails);
        if (canAddBoostCards) Add(_offerCardBoosts);
        return found;

        void Add(List<OfferCard>? cards) => found.AddRange(cards?.Where(card => !IsCarried(card) && !pickedCard.Contains(card)) ?? []);
    }

    public IReadOnlyList<OfferCard>? GetOfferCardWeaponBalls() => _offerCardWeaponBalls;

    public IReadOnlyList<OfferCard>? GetOfferCardWeaponTrails() => _offerCardWeaponTrails;

    public IReadOnlyList<OfferCard>? GetOfferCardBoosts() => _offerCardBoosts;

    public IReadOnlyList<OfferCard> GetOwnedCards() => GetAvailableUpgradeCards();

    protected override void Wake() => Game.Shared<Shared>().Instance = this;

    protected override void Enable()
    {
        _states = Resolver.Find<IGlobalStatesController>();
        if (_states != null) _states.OnBehaviourMenuElementsCalledAction += CheckBarVisibility;
    }

    protected override void Disable()
    {
        if (_states != null) _states.OnBehaviourMenuElementsCalledAction -= CheckBarVisibility;
    }

    /// <summary>Whether the ball has the card. In a duel the ball has copies, so the mark on the card is not enough.</summary>
    static bool IsCarried(OfferCard card) =>
        card.owned || Resolver.Find<IActiveRingLevelOwnerProvider>()?.Current?.GetGrantedCardData(card.cardConfig.cardID) != null;

    void CheckBarVisibility(string eventName)
    {
        // The ball keeps its cards in the further stages of a dungeon.
        if (HasEvent(eventName) && LevelManager.Instance is not { IsDungeonContinuation: true }) PrepareAvailableCardList();
    }

    IEnumerable<OfferCard> AllCards() => [.. _offerCardWeaponBalls ?? [], .. _offerCardWeaponTrails ?? [], .. _offerCardBoosts ?? []];
}
