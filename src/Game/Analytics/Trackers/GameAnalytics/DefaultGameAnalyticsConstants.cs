/*
 * Supplies the default tables that GameAnalyticsConstants.Init copies and extends with a game's
 * own entries. Lookups go through that class, so a change here shows only after Init has run.
 */
namespace Spindrift.Analytics;

/// <summary>Names used by all games of the studio.</summary>
public static class DefaultGameAnalyticsConstants
{
    /// <summary>
    /// Item id and popup name together identify an entry; Init replaces a default that has the same
    /// two.
    /// </summary>
    public readonly record struct ItemIdMod(string itemId, string popupName, string itemIdAppendix);

    /// <summary>
    /// Written by type but read by id: "life5" gives "continuity".
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> itemIdsAndTypes = ById(
        ("lastChanceItem", ["big_gun"]),
        ("continuity",
        [
            "lifeRegen", "lifeMax1", "lifeMax3", "life5", "lives_unlim_3day", "lives_unlim_1day", "lives_unlim_2hour", "lives_unlim_1week",
            "levelCancel", "startedGame", "winReward", "freeResource",
        ]),
        ("drumFortune", ["wheelSpinRegen", "paidSpin", "drumSpin", "drumPrize"]),
        ("booster", ["buyBooster"]),
        ("unlockEpisode", ["unlocker", "unlockByGold", "unlockerUnlimWeek"]),
        ("preLoseRestore",
            ["add_moves_boostHammer", "add_moves_boostCannonHor", "add_moves_boostColorBomb", "add_seconds", "add_moves_5", "add_bombs"]),
        ("videoAdReward", ["moves_for_ads", "moves_bombs_for_ads"]));

    /// <summary>
    /// The results should be ids from the table above, so that a type is found: "wheel_spin" gives
    /// "paidSpin", whose type is "drumFortune".
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> productIdToGAId = new Dictionary<string, string>
    {
        ["lives_unlim"] = "lives_unlim_3day", ["wheel_spin"] = "paidSpin",
    };

    /// <summary>
    /// Keys are matched against the start of a product id, not its middle.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, string> idSubStrs = new Dictionary<string, string>();

    public static readonly IReadOnlyDictionary<string, string> resourceNames = new Dictionary<string, string>
    {
        ["star"] = "unlocker", ["additionalMovesForAds"] = "additionalMoves", ["additionalBombsForAds"] = "additionalBombs",
    };

    public static readonly IReadOnlyList<ItemIdMod> itemIdMods = [];

    public static readonly IReadOnlyList<string> unsendableResourcesProducts = [];

    /// <summary>
    /// An id listed twice, even under two types, makes ToDictionary throw, and the class then fails
    /// to initialize.
    /// </summary>
    static Dictionary<string, string> ById(params (string Type, string[] Ids)[] types) =>
        types.SelectMany(static type => type.Ids, static (type, id) => (id, type.Type)).ToDictionary();
}
