namespace Spindrift.PublisherSdk;

/// <summary>Reports levels and screens. The game uses it through <see cref="CommonEvents"/>.</summary>
public interface IGameEventsAnalyticsService : IGameEventsAnalytics
{
    /// <summary>Raised when a level event is sent; screens do not count.</summary>
    event Action? OnAnyEventSent;

    bool IsLegacyEventSystemEnabled { get; }

    /// <summary>
    /// The last completed level that was reported. While the back ends are being told of a level, this is still the previous one.
    /// </summary>
    int LastNotifiedLevelCompleteValue { get; }
}

/// <summary>
/// Level and screen events of one back end, which implements only those it reports. The data belong to the caller and must not be changed.
/// </summary>
public interface IGameEventsAnalytics
{
    void NotifyLevelStart(int level, string? levelId, IReadOnlyDictionary<string, object>? data) { }

    void NotifyLevelContinue(int level, string? levelId, IReadOnlyDictionary<string, object>? data) { }

    void NotifyLevelCompleted(int level, string? levelId, bool completed, IReadOnlyDictionary<string, object>? data);

    void SendScreenShow(string screenName, int? levelNumber, IReadOnlyDictionary<string, object>? data) { }

    void SendScreenAction(string screenName, string screenActionName, int? levelNumber, IReadOnlyDictionary<string, object>? data) { }
}

sealed class GameEventsAnalyticsService : Category<IGameEventsAnalytics>, IGameEventsAnalyticsService
{
    const string LastCompletedKey = "CurrentNotifiedLevelCompleteKey";

    public event Action? OnAnyEventSent;

    public bool IsLegacyEventSystemEnabled => Orbisk.Settings.AnalyticsSettings.UseLegacyEventSystem;

    public int LastNotifiedLevelCompleteValue => Preferences.GetInt(LastCompletedKey);

    public void NotifyLevelStart(int level, string? levelId, IReadOnlyDictionary<string, object>? data) =>
        TellOfLevel(backEnd => backEnd.NotifyLevelStart(level, levelId, data));

    public void NotifyLevelContinue(int level, string? levelId, IReadOnlyDictionary<string, object>? data) =>
        TellOfLevel(backEnd => backEnd.NotifyLevelContinue(level, levelId, data));

    public void NotifyLevelCompleted(int level, string? levelId, bool completed, IReadOnlyDictionary<string, object>? data)
    {
        TellOfLevel(backEnd => backEnd.NotifyLevelCompleted(level, levelId, completed, data));
        if (completed && level != LastNotifiedLevelCompleteValue) Preferences.Set(LastCompletedKey, level);
    }

    public void SendScreenShow(string screenName, int? levelNumber, IReadOnlyDictionary<string, object>? data) =>
        Each(backEnd => backEnd.SendScreenShow(screenName, levelNumber, data));

    public void SendScreenAction(string screenName, string screenActionName, int? levelNumber, IReadOnlyDictionary<string, object>? data) =>
        Each(backEnd => backEnd.SendScreenAction(screenName, screenActionName, levelNumber, data));

    void TellOfLevel(Action<IGameEventsAnalytics> tell)
    {
        Each(tell);
        Events.Tell(OnAnyEventSent);
    }
}
