/*
 * Forwards the game's calls about levels and screens to whichever IGameEventsAnalyticsService the
 * service locator holds. The methods of CommonEvents go through its Service property and pass
 * their arguments on unchanged, so no state is kept here. ScreenNamePresets offers ready strings
 * for the screenName arguments.
 */
namespace Spindrift.PublisherSdk;

/// <summary>The game's way to report levels and screens. Does nothing without the analytics module.</summary>
public static class CommonEvents
{
    /// <summary>
    /// Looked up anew on each call, so a service bound later is found by the next call. An event
    /// reported while this is null is dropped, not queued for later.
    /// </summary>
    static IGameEventsAnalyticsService? Service => Orbisk.ServiceLocator.Resolve<IGameEventsAnalyticsService>();

    public static void NotifyLevelStart(int level, string? levelId = null, IReadOnlyDictionary<string, object>? data = null) =>
        Service?.NotifyLevelStart(level, levelId, data);

    public static void NotifyLevelContinue(int level, string? levelId = null, IReadOnlyDictionary<string, object>? data = null) =>
        Service?.NotifyLevelContinue(level, levelId, data);

    public static void NotifyLevelCompleted(int level, string? levelId, bool completed, IReadOnlyDictionary<string, object>? data = null) =>
        Service?.NotifyLevelCompleted(level, levelId, completed, data);

    public static void SendScreenShow(string screenName, int? levelNumber = null, IReadOnlyDictionary<string, object>? data = null) =>
        Service?.SendScreenShow(screenName, levelNumber, data);

    public static void SendScreenAction(
        string screenName, string screenActionName, int? levelNumber = null, IReadOnlyDictionary<string, object>? data = null) =>
        Service?.SendScreenAction(screenName, screenActionName, levelNumber, data);
}

public static class ScreenNamePresets
{
    public const string Main = "main", Game = "game", Win = "win", Lose = "lose", Meta = "meta", Store = "store", LiveOps = "liveops",
        Settings = "settings", MoneyBox = "money_box", DailyBonus = "daily_bonus", Boss = "boss", BossWin = "boss_win", NoAds = "no_ads",
        RateUs = "rate_us";
}
