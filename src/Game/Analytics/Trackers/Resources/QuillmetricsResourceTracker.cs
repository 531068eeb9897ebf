/*
 * Reports changes of a resource as currency earned or spent, with the reason announced last. The
 * base class calls the two handlers for changes that do not come from synchronization, and both
 * use Send, which passes through the tracker and its waiting line.
 */
using Currencies = Spindrift.Analytics.QuillmetricsEvents.CurrencyEvents;

namespace Spindrift.Analytics;

public class QuillmetricsResourceTracker(QuillmetricsTracker tracker, ResourceModel resource) : BaseResourceTracker(resource)
{
    protected virtual string GetCurrentSceneName() => "";

    protected override void OnValueChanged(long prevValue)
    {
        if (Value == prevValue) return;
        // During an unlimited period the earlier amount is reported as long.MaxValue.
        var before = Data!.IsInfinited ? long.MaxValue : prevValue;
        Send(Value > prevValue ? Currencies.Earn : Currencies.Spend, before, Math.Abs(Value - prevValue));
    }

    /// <summary>Reports an unlimited period when it begins, but not when it is extended.</summary>
    protected override void OnInfiniteUntilChanged(long prevValue)
    {
        // The previous end must have passed: with an end of 1000, a change at 1000 starts a new
        // period, but one at 900 extends the old.
        if (TimeUtils.GetUnixTimeStamp() >= prevValue && Data!.IsInfinited) Send(Currencies.Earn, Value, int.MaxValue);
    }

    void Send(string name, long current, long amount) => tracker.SendQuillEvent(name, new()
    {
        ["name"] = Name, ["placement"] = GetResourceChangeReason(), ["current_value"] = current, ["scene"] = GetCurrentSceneName(),
        ["value"] = amount, [QuillmetricsEvents.Args.LevelNumber] = GetLevel(),
    });
}
