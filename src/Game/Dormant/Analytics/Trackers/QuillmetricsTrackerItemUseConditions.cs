/*
 * Decides whether a tracker item applies to an event, by comparing its values with expected ones
 * or by asking a level checker.
 */
using Spindrift.Analytics;
using static Spindrift.Analytics.QuillmetricsTrackerItem;

namespace Spindrift.Dormant;

public class QuillmetricsTrackerItemKeyValueUseCondition(string argName, string argValue) : QuillmetricsTrackerItemUseCondition
{
    /// <summary>
    /// The comparison is exact, including upper and lower case.
    /// </summary>
    public override bool CanUse(Dictionary<string, string> values) => GetParamSafe(values, argName) == argValue;
}

public sealed class QuillmetricsTrackerItemUseConditionPopupName(string popupName)
    : QuillmetricsTrackerItemKeyValueUseCondition(PopupManager.Events.OpenPopup.Args.popupName, popupName);

public sealed class QuillmetricsTrackerItemTargetLevelCondition(TargetLevelChecker? checker) : QuillmetricsTrackerItemUseCondition
{
    /// <summary>
    /// A checker that is null or destroyed blocks nothing, so the item is used.
    /// </summary>
    public override bool CanUse(Dictionary<string, string> values) => checker.Live()?.Status ?? true;
}

public sealed class QuillmetricsTrackerItemUseConditionObservableEventProgress(params string[] observableEvents)
    : QuillmetricsTrackerItemUseCondition
{
    /// <summary>
    /// An event without an "eventName" value is refused.
    /// </summary>
    public override bool CanUse(Dictionary<string, string> values) =>
        GetParamSafe(values, "eventName") is { } name && observableEvents.Contains(name);
}
