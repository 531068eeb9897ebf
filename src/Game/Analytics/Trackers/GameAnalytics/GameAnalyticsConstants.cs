/*
 * Translates the game's ids for products, items and resources into the names used in reports. Init
 * builds one shared set of tables from the defaults and the game's own entries, and the lookup
 * methods read it, so Init has to run first. Before that, lookups still work but give back the id
 * or "Unknown". The nested classes add constants and a few rules for particular kinds of events.
 */
using Defaults = Spindrift.Analytics.DefaultGameAnalyticsConstants;
using Names = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Spindrift.Analytics;

/// <summary>Names used to report items and resources. All tables are empty until <see cref="Init"/>.</summary>
public static class GameAnalyticsConstants
{
    public const string unknown = "Unknown", preloaderScene = "Preloader", lobbyScene = "Lobby", ingameScene = "Ingame";

    sealed class Tables
    {
        public Dictionary<string, string> ItemTypes = [], Products = [], Prefixes = [], Resources = [];
        public List<Defaults.ItemIdMod> Mods = [];
        public List<string> Unsendable = [];
    }

    public static IReadOnlyList<Defaults.ItemIdMod> itemIdMods => Own.Mods;

    /// <summary>
    /// Fetched through Game.Shared at each access, so no static field here holds the tables.
    /// </summary>
    static Tables Own => Game.Shared<Tables>();

    /// <summary>Fills the tables. The given entries replace the default ones.</summary>
    public static void Init(
        Names? itemIdsAndTypes = null, Names? productIdToGAId = null, Names? idSubStrs = null, Names? resourceNames = null,
        IEnumerable<Defaults.ItemIdMod>? itemIdMods = null, IEnumerable<string>? unsendableResourcesProducts = null)
    {
        // The tables are rebuilt from the defaults, so a second call drops entries given only to
        // the first.
        Own.ItemTypes = Over(Defaults.itemIdsAndTypes, itemIdsAndTypes);
        Own.Products = Over(Defaults.productIdToGAId, productIdToGAId);
        Own.Prefixes = Over(Defaults.idSubStrs, idSubStrs);
        Own.Resources = Over(Defaults.resourceNames, resourceNames);
        // Given names are added to the defaults and can't remove any of them.
        Own.Unsendable = [.. Defaults.unsendableResourcesProducts, .. unsendableResourcesProducts ?? []];
        Own.Mods = [.. Defaults.itemIdMods];
        foreach (var mod in itemIdMods ?? [])
        {
            // An entry is replaced only if both item id and popup match; the same item in another
            // popup stays. Within the given entries, the last of two equal pairs wins.
            Own.Mods.RemoveAll(other => other.itemId == mod.itemId && other.popupName == mod.popupName);
            Own.Mods.Add(mod);
        }
    }

    /// <summary>
    /// Tries the exact id, then a prefix, then returns the id unchanged. Without a matching prefix,
    /// FirstOrDefault yields a pair whose value is null, which leads to that last step. A prefix
    /// match returns the mapped name alone, without the rest of the id.
    /// </summary>
    public static string ProductIdToGAId(string id) => Own.Products.GetValueOrDefault(id)
        ?? Own.Prefixes.FirstOrDefault(prefix => id.StartsWith(prefix.Key, StringComparison.Ordinal)).Value ?? id;

    public static string GetItemTypeById(string? id) => string.IsNullOrEmpty(id) ? unknown : Own.ItemTypes.GetValueOrDefault(id, unknown);

    /// <summary>
    /// An empty or missing name counts as sendable.
    /// </summary>
    public static bool CheckForSendability(string? text) => string.IsNullOrEmpty(text) || !Own.Unsendable.Contains(text);

    public static string ConvertResourceName(string name) => Own.Resources.GetValueOrDefault(name, name);

    static Dictionary<string, string> Over(Names defaults, Names? given)
    {
        var all = defaults.ToDictionary();
        // Without given entries the defaults are written over themselves, which changes nothing.
        foreach (var (key, value) in given ?? defaults) all[key] = value;
        return all;
    }

    public static class BusinessEvents
    {
        /// <summary>Delay in seconds.</summary>
        public const float EVENT_TRACK_DELAY = 0.5f;

        public static readonly IReadOnlyList<string> delayedItemIds = ["unlockBonusLevel", "accessToBonusLevel"];

        /// <summary>
        /// The delayed ids serve as their own type: "unlockBonusLevel" returns itself, while
        /// "life5" is looked up in the table and gives "continuity".
        /// </summary>
        public static string GetItemTypeById(string? id) =>
            id != null && delayedItemIds.Contains(id) ? id : GameAnalyticsConstants.GetItemTypeById(id);

        /// <summary>
        /// A scene without a description falls through to "Unknown" as well.
        /// </summary>
        public static string GetCartBySceneName(string sceneName) => ScenesContainer.Instance.GetSceneDescription(sceneName)?.Type switch
        {
            SceneType.InGame => ingameScene,
            SceneType.Lobby => lobbyScene,
            SceneType.Preloader => preloaderScene,
            _ => unknown,
        };

        public static string GetCurrentCart() => GetCartBySceneName(Resolver.Need<SceneLoaderManager>().currentSceneName);
    }

    public static class ProgressionEvents
    {
        /// <summary>
        /// PROGRESSION_FORMAT filled with 1 gives "progression01", the key GameAnalyticsTracker
        /// sends.
        /// </summary>
        public const string PROGRESSION_STATUS = "ProgressionStatus", START = "Start", COMPLETE = "Complete", FAIL = "Fail",
            PROGRESSION_FORMAT = "progression0{0}", PRE_WIN = "Final", SCORE = "Score";
    }

    public static class DesignEvents
    {
        /// <summary>
        /// The formats join parts with colons: FORMAT with Settings, Panel and Open gives the same
        /// text as SETTINGS_PANEL_OPEN.
        /// </summary>
        public const string FORMAT = "{0}:{1}:{2}", FORMAT_EXT_4 = "{0}:{1}:{2}:{3}", FORMAT_EXT_5 = "{0}:{1}:{2}:{3}:{4}",
            START_MENU = "Menu:StartMenu:Start", SOCIAL = "Social", SETTINGS = "Settings", PANEL = "Panel",
            SETTINGS_PANEL_OPEN = "Settings:Panel:Open", MUSIC = "Music", SOUND = "Sound", PROGRESSION = "Progression",
            LVL_TARGETS_POPUP = "LevelTargetsPopup", WIN_POPUP = "WinPopup", ALMOST_OUT_OF_MOVES = "{0}MovesLeft", CANNON = "Cannon",
            LOSE_POPUP = "LosePopup", PRE_LOSE = "Prelose", PRE_LOSE_FORTUNE = "FortuneDrum", BONUS_LVL = "BonusLvl",
            TIME_BOUGHT = "TimeBought", ADVERT = "Ad", PICK_LEVEL = "PickLevel", SESSION_TRACKING = "sessionTracking", TIMING = "Timing";

        /// <summary>
        /// A property rather than a constant, since the name depends on what Init was given.
        /// </summary>
        public static string gold_currency => ConvertResourceName("gold");
    }
}
