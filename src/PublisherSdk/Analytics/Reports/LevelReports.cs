/*
 * Builds one event for each level step. The public methods only choose the event name, and all go
 * through Send, which joins the level's own properties with the caller's data. Send is virtual, so
 * a subclass can change all these events in one place.
 */
using System.Globalization;

namespace Spindrift.PublisherSdk;

/// <summary>Reports the start, progress and end of every level.</summary>
/// <param name="force">Makes the back end flush its queue after each event.</param>
public class LevelReports(IAnalytics analytics, bool force = false) : IGameEventsAnalytics
{
    public void NotifyLevelStart(int level, string? levelId, IReadOnlyDictionary<string, object>? data) =>
        Send("game_start_level", level, levelId, data);

    public void NotifyLevelContinue(int level, string? levelId, IReadOnlyDictionary<string, object>? data) =>
        Send("game_continue_level", level, levelId, data);

    public void NotifyLevelCompleted(int level, string? levelId, bool completed, IReadOnlyDictionary<string, object>? data) =>
        Send(completed ? "game_complete_level" : "game_fail_level", level, levelId, data);

    protected virtual void Send(string name, int level, string? levelId, IReadOnlyDictionary<string, object>? data)
    {
        // A blank id falls back to the number: level 7 without an id gets level_number 7 and
        // level_id "7".
        Dictionary<string, object> properties = new()
        {
            ["level_number"] = level,
            ["level_id"] = string.IsNullOrWhiteSpace(levelId) ? level.ToString(CultureInfo.InvariantCulture) : levelId,
        };
        // The level's own properties win: a caller's "level_id" is logged as an error and skipped,
        // but the event is still sent.
        foreach (var (key, value) in data ?? new Dictionary<string, object>())
            if (!properties.TryAdd(key, value)) Orbisk.Logger.LogError($"{GetType().Name} already contain key {key}");
        analytics.SendEvent(name, properties, force);
    }
}
