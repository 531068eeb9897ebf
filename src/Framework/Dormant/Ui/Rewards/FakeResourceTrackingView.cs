namespace Spindrift.Dormant;

/// <summary>Shows no number; it only reports when its resource is frozen and released.</summary>
public sealed class FakeResourceTrackingView : CommonTrackingResourceView
{
    protected override bool ShowTimeLabel => false;

    protected override void SetResourceLabel(string text) { }

    protected override void SetTimerLabel(string value) { }
}
