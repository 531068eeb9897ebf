/*
 * Reports each real change of a watched resource by calling the tracker's Store directly, so its
 * forbidden list, cohort restriction and level limit do not apply.
 */
namespace Spindrift.Analytics;

public sealed class ServerApiV2AnalyticsResourceTracker(ServerApiV2AnalyticsTracker tracker, ResourceModel resource)
    : BaseResourceTracker(resource)
{
    public const string EventName = "Resource.Changed";

    /// <summary>Numbers the changes within a launch, so that the collector can detect duplicates.</summary>
    sealed class Counter
    {
        public int ChangeID;
    }

    protected override void OnValueChanged(long prevValue)
    {
        // Checked before the counter is raised, so a change that is not stored uses up no number
        // and leaves no gap.
        if (Value == prevValue || !tracker.IsStoring) return;
        tracker.Store(EventName, force: false, new()
        {
            ["name"] = Name, ["value"] = Text(Value), ["delta"] = Text(Value - prevValue), ["level"] = Text(GetLevel()),
            ["reason"] = GetResourceChangeReason(), ["popupOpenID"] = Text(PopupManager.Instance?.ActivePopupOpenTime ?? 0),
            ["client_id"] = Text(Game.Shared<Counter>().ChangeID++),
        });

        static string Text(long number) => number.ToString(StringTools.culture);
    }
}
