/*
 * Supplies the arguments of a report, one per rule. A rule either copies a parameter of the game
 * event under another name or asks a live-ops data provider for a value, and the tracker item
 * stores the result under the rule's Key.
 */
using static Spindrift.Analytics.QuillmetricsTrackerItem;

namespace Spindrift.Analytics;

/// <summary>Provides one argument of a report.</summary>
public abstract class QuillmetricsTrackerItemArgRule
{
    public abstract string Key { get; }

    /// <summary>Returns the argument's value; null to leave it out.</summary>
    public abstract object? GetValue(Dictionary<string, string> values, int optionalValue);
}

public sealed class QuillmetricsTrackerItemArgRuleByKey(string keyNameFromGameEvent, string analyticsKey) : QuillmetricsTrackerItemArgRule
{
    public override string Key => analyticsKey;

    public override object? GetValue(Dictionary<string, string> values, int optionalValue) => GetParamSafe(values, keyNameFromGameEvent);
}

public sealed class QuillmetricsTrackerItemLiveOpsRule(QuillmetricsTrackerItemLiveOpsKey type, ILiveOpsDataProvider? dataProvider)
    : QuillmetricsTrackerItemArgRule
{
    public override string Key => type.ToString();

    /// <summary>
    /// Without a provider the result is null, so the argument is left out.
    /// </summary>
    public override object? GetValue(Dictionary<string, string> values, int optionalValue) =>
        dataProvider?.GetValue(type, values, optionalValue);
}
