namespace Spindrift.PlayerData;

/// <summary>Names of products in <c>content/economy/shop.json</c> that are used in code.</summary>
public static class ShopProducts
{
    const string App = "com.tallowick.spindrift.";

    public const string NoAds = App + "noads", CoinX2 = App + "coinx2", CoinX3 = App + "coinx3", UpgradeOffer = App + "upgrade_offer",
        VipAdFree = App + "vip_adfree", VipGems = App + "vip_gems", VipMonthly = App + "vip_monthly",
        StarterKit = "kit_pack_6", LeagueBooster = "leaderboard_booster";

    /// <summary>Gem packs. Like all of these lists, they are sorted from smallest to largest.</summary>
    public static readonly IReadOnlyList<string> GemPacks =
        ["gold_pack_1", "gold_pack_2", "gold_pack_3", "gold_pack_4", "gold_pack_5", "gold_pack_6"];

    public static readonly IReadOnlyList<string> KeyPacks = ["kit_pack_1", "kit_pack_2"],
        SkipTicketPacks = ["kit_pack_3", "kit_pack_4", "kit_pack_5"];

    /// <summary>Ticket packs that are sold for gems.</summary>
    public static readonly IReadOnlyList<string> DuelTickets = Tickets("duel"), InfiniteTickets = Tickets("infinite"),
        TimeAttackTickets = Tickets("time_attack"), DungeonTickets = Tickets("dungeon");

    static string[] Tickets(string mode) => [$"{mode}_tickets_1", $"{mode}_tickets_5", $"{mode}_tickets_12"];
}
