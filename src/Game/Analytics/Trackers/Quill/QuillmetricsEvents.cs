namespace Spindrift.Analytics;

public static class QuillmetricsEvents
{
    public static class Args
    {
        public const string LevelNumber = "level_number", InGameType = "ingame_type";
    }

    public static class CurrencyEvents
    {
        public const string Earn = "virtual_currency_earn", Spend = "virtual_currency_spend";
    }

    /// <summary>
    /// Whether an event is reported under its own name: those of collections, tasks, the money box, settings and friends.
    /// </summary>
    internal static bool IsPassedThrough(string eventName) => eventName
        is "collection_prev" or "collection_next" or "collection_choose" or "collection_get" or "collection_shop_clik"
        or "collection_shop_get"
        or "meta_do_task" or "meta_get_prize" or "meta_close_old_project" or "meta_skip_animation" or "meta_new_project"
        or "money_box_1st" or "money_box_2nd" or "money_box_3rd" or "money_box_show" or "money_box_click"
        or GameSettings.ClickEvent or "settings_agreement_click" or "settings_agreement" or "settings_language"
        or "friend_invited" or "friend_request" or "friend_accept" or "friend_break";

    /// <summary>The values without those added by other trackers.</summary>
    internal static Dictionary<string, object> Filtered(Dictionary<string, string> values) => values
        .Where(static pair =>
            pair.Key is not ("avgFps" or "sessionNumber" or "CompletedLevels" or "CurrentLevel" or "deviceModel" or "platform"))
        .ToDictionary(static pair => pair.Key, static object (pair) => pair.Value);
}
