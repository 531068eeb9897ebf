using static Spindrift.Gameplay.ParameterType;
using static Spindrift.Gameplay.UpgradeOfferCardSlot;

namespace Spindrift.Meta;

/// <summary>All ability cards. Their place in the list is both their index and the number of their ability, and is stored.</summary>
public static class CardCatalogue
{
    const string Damage = "Damage dealt";

    /// <summary>The player's collection and the draw of a run, on an object that outlives scenes.</summary>
    internal static UpgradeOfferManager CreateManagers(CardsTuning tuning)
    {
        var cards = new CardsManager
        {
            configCards = Build(tuning), m_coinsSprite = Sheet.Current.Find(Icons.Coin), m_gemSprite = Sheet.Current.Find(Icons.Gem),
        };
        var offers = new UpgradeOfferManager
        {
            _ballSlots = tuning.ballSlots, _trailSlots = tuning.trailSlots, _boostSlots = tuning.boostSlots,
        };
        var home = new SceneObject("Cards") { cards, offers };
        home.OutlivesScenes = true;
        Game.Current.Root.Add(home);
        return offers;
    }

    public static CardConfig[] Build(CardsTuning t)
    {
        var cards = new[]
        {
            Card(t.power, "Power", Icons.PowerCard, NONE, "Extra damage",
                [("Damage", PERCENT)], [("Critical chance", PERCENT), ("Critical damage", PERCENT)]),
            Card(t.income, "Income", Icons.IncomeCard, NONE, "Extra cash",
                [("Cash per hit", PERCENT)], [("Cash per ring", STATIC), ("Coins per ring", STATIC)]),
            Card(t.learning, "Learning", Icons.LearningCard, NONE, "Extra experience",
                [("Experience", PERCENT)], [("Per ring", STATIC)]),
            Card(t.shockwave, "Shockwave", Icons.ShockwaveCard, NONE, Damage,
                [("Damage", DAMAGE_MULTIPLY), ("Halt", TIME), ("Recharge", TIME)], [("Push", PERCENT)]),
            Card(t.saw, "Saw", Icons.SawCard, BALL, Damage,
                [("Damage", DAMAGE_PER_SEC)], [("Blade size", PERCENT)]),
            Card(t.bomb, "Bomb", Icons.BombCard, BALL, Damage,
                [("Damage", DAMAGE_MULTIPLY), ("Blast radius", STATIC), ("Fuse", TIME)], [("Second blast", PERCENT)]),
            Card(t.chainLightning, "Chain Lightning", Icons.LightningCard, NONE, Damage,
                [("Damage", DAMAGE_MULTIPLY), ("Rings", STATIC), ("Recharge", TIME)], [("Halt", TIME)]),
            Card(t.bounce, "Bounce", Icons.BounceCard, BALL, Damage,
                [("Second hit", PERCENT)], [("Top speed", STATIC)]),
            Card(t.burn, "Burn", Icons.BurnCard, TRAIL, Damage,
                [("Damage", DAMAGE_PER_SEC), ("Burns for", TIME)], [("Explosion", DAMAGE_MULTIPLY)]),
            Card(t.slow, "Slow", Icons.SlowCard, TRAIL, "Time slowed",
                [("Lasts", TIME), ("Slowdown", PERCENT), ("Weak spot", PERCENT)], []),
            Card(t.shuriken, "Shuriken", Icons.ShurikenCard, BALL, Damage,
                [("Damage", DAMAGE_MULTIPLY), ("Rings", STATIC), ("Recharge", TIME)], [("Extra blades", STATIC)]),
            Card(t.frost, "Frost", Icons.FrostCard, TRAIL, "Time frozen",
                [("Ice holds", TIME), ("Recharge", TIME), ("Bursting ice", DAMAGE_MULTIPLY)],
                [("Brittle ice", PERCENT), ("Deep freeze", TIME)]),
            Card(t.ray, "Ray", Icons.RayCard, NONE, Damage,
                [("Damage", DAMAGE_MULTIPLY), ("Recharge", TIME)], [("Focus", PERCENT)]),
        };
        for (var i = 0; i < cards.Length; i++) cards[i].cardID = i;
        return cards;
    }

    static CardConfig Card(
        CardTuning tuning, string name, string icon, UpgradeOfferCardSlot slot, string statsHeader,
        (string Name, ParameterType Type)[] basic, (string Name, ParameterType Type)[] special)
    {
        return new CardConfig
        {
            cardName = name, cardSprite = Sheet.Current.Find(icon), cardSlot = slot, cardStatsHeader = statsHeader,
            cardDefaultCount = tuning.copies, unlockLevel = tuning.unlockLevel,
            baseParam1 = Basic(0), baseParam2 = Basic(1), baseParam3 = Basic(2),
            specParam1 = Special(0), specParam2 = Special(1), specParam3 = Special(2),
        };

        CardParameter Basic(int i) => i < basic.Length ? Parameter(basic[i], tuning.basic.ElementAtOrDefault(i), fromLevel: 0) : new();

        CardParameter Special(int i) => i < special.Length && tuning.special.ElementAtOrDefault(i) is [var fromLevel, .. var numbers]
            ? Parameter(special[i], numbers, (int)fromLevel)
            : new();
    }

    static CardParameter Parameter((string Name, ParameterType Type) what, float[]? numbers, int fromLevel)
    {
        var change = numbers?.ElementAtOrDefault(1) ?? 0;
        return new CardParameter
        {
            name = what.Name, parameterType = what.Type, lockLevel = fromLevel, initialValue = numbers?.FirstOrDefault() ?? 0,
            upgradeValue = MathF.Abs(change), changeType = change < 0 ? ValueChangeType.SUBSTRACT : ValueChangeType.ADD,
        };
    }
}
