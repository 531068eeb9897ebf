namespace Spindrift.PublisherSdk;

/// <summary>Levels and screens. The game reports them through <see cref="CommonEvents"/>.</summary>
public interface IGameEventsAnalyticsService : IGameEventsAnalytics
{
    /// <summary>Of a level, not of a screen.</summary>
    event Action? OnAnyEventSent;

    bool IsLegacyEventSystemEnabled { get; }

    /// <summary>While the back ends hear of a level, still the one before.</summary>
    int LastNotifiedLevelCompleteValue { get; }
}

/// <summary>A back end has the members that it reports. The data are the caller's, and the next back end reads them too.</summary>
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
