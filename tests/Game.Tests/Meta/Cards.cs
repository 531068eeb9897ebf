/*
 * Builds a test game around a card collection and the draw of a run, without a lobby or a level.
 * The fixture is also the event bus, so it can show the last event that was sent. Tests change the
 * collection directly, begin a run through the behaviour states and then ask Offers for cards. Two
 * fixtures that share a storage, one after the other, act as two sessions of the same player.
 */
using Spindrift.Meta;

namespace Spindrift.Tests;

/// <summary>A game with nothing but a card collection and the draw of a run.</summary>
sealed class Cards : IDisposable, IEventBus
{
    readonly TestGame _game;

    /// <summary>Kinds of the cards, from card 0 on, and what was stored by an earlier game.</summary>
    public Cards(string kinds = "bbttooooo", IStorage? files = null, int seed = 1, int copies = 1, bool deck = false)
    {
        _game = TestGame.Start(new Devices { Storage = files ?? new MemoryStorage() }, seed);
        // The services are registered before the two managers join the game, so that they are
        // there when the managers come to life.
        var services = new DIResolver();
        Resolver.D = services;
        PlayerAlone.Load(_game);
        services.Register<IGlobalStatesController>(States);
        services.Register<IEventBus>(this);
        // The place of a letter becomes the card's id. "btox" makes ball 0, trail 1 and boosts 2
        // and 3, since any letter but b and t is a boost.
        Collection = new CardsManager { configCards = [.. kinds.Select((kind, i) => Config(i, kind, copies))], _useDeck = deck };
        Offers = new UpgradeOfferManager { _ballSlots = 1, _trailSlots = 2 };
        _game.Add(new SceneObject("Cards") { Collection, Offers });
    }

    public BehaviourStates States { get; } = new();

    public CardsManager Collection { get; }

    public UpgradeOfferManager Offers { get; }

    /// <summary>The last event with its payload.</summary>
    public string Told { get; private set; } = "";

    /// <summary>Warnings and worse.</summary>
    public IReadOnlyList<LogLine> Log => [.. _game.Log.Where(line => line.Level != LogLevel.Log)];

    /// <inheritdoc cref="TestGame.Expect"/>
    public void Expect(string fault) => _game.Expect(fault);

    /// <summary>
    /// Each event replaces the one before. Without a payload the text is the name and a space.
    /// </summary>
    public void Send(string name, IReadOnlyDictionary<string, string>? payload = null) =>
        Told = $"{name} {string.Join(' ', payload?.Select(p => $"{p.Key}={p.Value}") ?? [])}";

    /// <summary>Copies and stored level of a card.</summary>
    public (int Copies, int Level) this[int card]
    {
        get
        {
            Collection.GetCardInformation(card, out _, out var level, out var copies, out _, out _, out _);
            return (copies, level);
        }
    }

    /// <summary>A run begins, and the ball carries these cards.</summary>
    public void StartRun(params int[] carried)
    {
        // The state must change first, since the run's cards are there to be taken only once it
        // has begun. Ids that are not among them are passed over.
        States.ShowBehaviourElements(BehaviourElements.Level);
        foreach (var card in All.Where(card => carried.Contains(card.cardConfig.cardID))) Take(card);
    }

    /// <summary>
    /// Before a run the lists may be null, which counts as empty.
    /// </summary>
    public IEnumerable<OfferCard> All =>
        [.. Offers.GetOfferCardWeaponBalls() ?? [], .. Offers.GetOfferCardWeaponTrails() ?? [], .. Offers.GetOfferCardBoosts() ?? []];

    /// <summary>
    /// Sets the flags directly, without an offer having been made or chosen.
    /// </summary>
    public static void Take(OfferCard card) => (card.owned, card.isNew) = (true, false);

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Cards 0 to 3 are unlocked from the start, the rest at 5. The two special parameters open at
    /// levels 2 and 4.
    /// </summary>
    static CardConfig Config(int id, char kind, int copies) => new()
    {
        cardID = id, cardName = $"Card {id}", cardDefaultCount = copies, unlockLevel = id < 4 ? 0 : 5,
        cardSlot = kind switch { 'b' => UpgradeOfferCardSlot.BALL, 't' => UpgradeOfferCardSlot.TRAIL, _ => UpgradeOfferCardSlot.NONE },
        baseParam1 = new CardParameter { name = "Damage" },
        specParam1 = new CardParameter { name = "Critical", lockLevel = 2 },
        specParam2 = new CardParameter { name = "Reach", lockLevel = 4 },
    };
}
