/*
 * Provides two rules that supply a key and a value for a tracked event, one reading the event's
 * own values and the other returning a constant.
 */
using Spindrift.Analytics;
using static Spindrift.Analytics.QuillmetricsTrackerItem;

namespace Spindrift.Dormant;

public sealed class QuillmetricsTrackerItemArgRuleInGameType : QuillmetricsTrackerItemArgRule
{
    public override string Key => QuillmetricsEvents.Args.InGameType;

    /// <summary>
    /// Lowercasing ignores the device's language; a missing value stays null.
    /// </summary>
    public override object? GetValue(Dictionary<string, string> values, int optionalValue) => GetParamSafe(values, Key)?.ToLowerInvariant();
}

public sealed class QuillmetricsTrackerItemArgRuleStaticValue(string analyticsKey, string analyticsValue) : QuillmetricsTrackerItemArgRule
{
    public override string Key => analyticsKey;

    public override object GetValue(Dictionary<string, string> values, int optionalValue) => analyticsValue;
}
