/*
 * Turns a game event into reports as described by configured pairs. The tracker calls Init once,
 * then passes events named in GameEventNames to HandleEvent. That checks a pair's conditions,
 * collects arguments from its rules and sends the report back through the tracker, which may queue
 * it.
 */
namespace Spindrift.Analytics;

/// <summary>Defines which game events are sent as which reports.</summary>
public abstract class AbstractQuillmetricsTrackerItem
{
    public abstract IEnumerable<string> GameEventNames { get; }

    protected QuillmetricsTracker Tracker { get; private set; } = null!;

    public void Init(QuillmetricsTracker tracker) => Tracker = tracker;

    public abstract void HandleEvent(string gameEventName, Dictionary<string, string> values, int optionalValue);
}

public sealed class QuillmetricsTrackerItem : AbstractQuillmetricsTrackerItem
{
    public sealed record EventNamesPair(string gameEventManagerEventName, string quillMetricsEventName)
    {
        /// <summary>Conditions that must all be met.</summary>
        public QuillmetricsTrackerItemUseCondition[] conditions = [];

        /// <summary>Rules that each provide one argument, or none.</summary>
        public QuillmetricsTrackerItemArgRule[] rules = [];
    }

    /// <summary>
    /// Several pairs may name the same game event; each one whose conditions are met sends its own
    /// report.
    /// </summary>
    public EventNamesPair[] eventNames = [];

    public override IEnumerable<string> GameEventNames => eventNames.Select(static pair => pair.gameEventManagerEventName);

    public static string? GetParamSafe(Dictionary<string, string> values, string key) => values.GetValueOrDefault(key);

    public override void HandleEvent(string gameEventName, Dictionary<string, string> values, int optionalValue)
    {
        foreach (var pair in eventNames)
        {
            // A pair without conditions passes, since All is true for an empty array.
            if (pair.gameEventManagerEventName != gameEventName || !pair.conditions.All(condition => condition.CanUse(values))) continue;
            Dictionary<string, object> args = [];
            // A rule that returns null adds no argument. If two rules share a key, the later value
            // replaces the earlier one.
            foreach (var rule in pair.rules)
                if (rule.GetValue(values, optionalValue) is { } value) args[rule.Key] = value;
            Tracker.SendQuillEvent(pair.quillMetricsEventName, args);
        }
    }
}
