namespace Spindrift.PlayerData;

/// <summary>The names of the products of <c>content/economy/shop.json</c> that code asks for.</summary>
public static class ShopProducts
{
    const string App = "com.tallowick.spindrift.";

    public const string NoAds = App + "noads", CoinX2 = App + "coinx2", CoinX3 = App + "coinx3", UpgradeOffer = App + "upgrade_offer",
        VipAdFree = App + "vip_adfree", VipGems = App + "vip_gems", VipMonthly = App + "vip_monthly",
        StarterKit = "kit_pack_6", LeagueBooster = "leaderboard_booster";

    /// <summary>Like all of these lists, from the smallest to the largest.</summary>
    public static readonly IReadOnlyList<string> GemPacks =
        ["gold_pack_1", "gold_pack_2", "gold_pack_3", "gold_pack_4", "gold_pack_5", "gold_pack_6"];

    public static readonly IReadOnlyList<string> KeyPacks = ["kit_pack_1", "kit_pack_2"],
        SkipTicketPacks = ["kit_pack_3", "kit_pack_4", "kit_pack_5"];

    /// <summary>Sold for gems.</summary>
    public static readonly IReadOnlyList<string> DuelTickets = Tickets("duel"), InfiniteTickets = Tickets("infinite"),
        TimeAttackTickets = Tickets("time_attack"), DungeonTickets = Tickets("dungeon");

    static string[] Tickets(string mode) => [$"{mode}_tickets_1", $"{mode}_tickets_5", $"{mode}_tickets_12"];
}
