namespace Spindrift.Modes;

/// <summary>The stored state of a run. It keeps the player's power and cards from when it began.</summary>
public sealed class DungeonMapRunState
{
    public bool active;
    public string runId = "";
    public bool tutorial;
    public int seed;
    public float baseDps;
    public int ballSlots, trailSlots, boostSlots;
    public int[] cardLevels = [];

    /// <summary>The last cleared node, or the start.</summary>
    public string current = DungeonMapGraph.StartId;
    public List<string> completed = [];

    /// <summary>The node chosen next and the one being played; either may be empty.</summary>
    public string selected = "", battleNode = "";
    public int mana, manaEarned;
    public List<DungeonMapPerk> perks = [];
    public DungeonMapShopState shop = new();
    public int shopsOpened, adManaViews, redCleared, escapeKeys;
    public string rewardChest = "";

    /// <summary>How the run was paid: "free", "ticket" or "tutorial".</summary>
    public string ticketType = "";
    public int attemptOfDay;
    public string startDayKey = "", startedUtc = "";
    public float activeSeconds, shopSeconds;
    public int ringsDestroyed, stagnations, revives;

    public bool IsInBattle => battleNode != "";

    /// <summary>The run's progress. Of two versions, the greater is the later.</summary>
    internal (int, int, int, bool) Steps =>
        (completed.Count, shopsOpened, shop.purchases + shop.refreshes + adManaViews, IsInBattle);

    public bool IsCompleted(string id) => completed.Contains(id);

    public DungeonMapPerk? FindPerk(int cardId) => perks.Find(perk => perk.cardId == cardId);

    public int CardLevel(int cardId) => cardId >= 0 && cardId < cardLevels.Length ? cardLevels[cardId] : 0;
}

/// <summary>A card that the ball keeps until the run ends.</summary>
public sealed class DungeonMapPerk
{
    public int cardId;
    public string cardName = "";
    public int cardLevel;
    public int rank = 1;

    /// <summary>Upgrades in the format of <see cref="OfferCard"/>.</summary>
    public float[] upgradeBase = [], upgradeSpec = [];
    public int upgradeCount = 1;
}
