using Spindrift.Shop;

namespace Spindrift.Modes;

/// <summary>An amount of a currency.</summary>
public readonly record struct InfiniteTicketReward(string Resource, int Amount);

/// <summary>The reward for a range of places at the end of a day, both ends included.</summary>
public sealed class InfinitePlaceReward(int from, int to, string chest = "", string chestContent = "", int keys = 0,
    int dungeonTickets = 0, int duelTickets = 0, int timeAttackTickets = 0, int gems = 0)
{
    /// <summary>The last place for which gems are allowed.</summary>
    public const int MaxGemsPlace = 3;

    public InfinitePlaceReward(GameParametersCollection p) : this(p.GetInt("from", 1), p.GetInt("to", p.GetInt("from", 1)),
        p.GetString("chest", ""), p.GetString("chestContent", ""), p.GetInt("keys", 0), p.GetInt("dungeonTickets", 0),
        p.GetInt("duelTickets", 0), p.GetInt("timeAttackTickets", 0), p.GetInt("gems", 0))
    { }

    public int FromPlace { get; } = from;
    public int ToPlace { get; } = to;

    /// <summary>The chest's look: "gold", "silver" or "bronze"; empty for no chest.</summary>
    public string Chest { get; } = chest;
    public string ChestContent { get; } = chestContent is ModeChest.Rare or ModeChest.Common ? chestContent : ModeChest.Epic;

    public int Keys { get; } = keys;
    public int DungeonTickets { get; } = dungeonTickets;
    public int DuelTickets { get; } = duelTickets;
    public int TimeAttackTickets { get; } = timeAttackTickets;
    public int Gems { get; } = to <= MaxGemsPlace ? Math.Max(0, gems) : 0;

    public IReadOnlyList<InfiniteTicketReward> Tickets => HasTickets ? [new(ModeTickets.Duel, DuelTickets)] : [];

    public bool HasChest => Chest != "";

    public bool HasTickets => DuelTickets > 0;

    public bool Contains(int place) => place >= FromPlace && place <= ToPlace;
}
