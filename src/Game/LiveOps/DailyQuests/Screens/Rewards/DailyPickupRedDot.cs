namespace Spindrift.LiveOps;

/// <summary>Makes a badge of its object, for as long as the free pickup waits.</summary>
public sealed class DailyPickupRedDot : Component
{
    protected override void Wake()
    {
        if (Resolver.Find<IDailyPickupAvailability>() is not { } pickup) return;
        var badge = Object.Get<Badge>() ?? Object.AddNew<Badge>();
        this.Follow(() => badge.Text = pickup.IsAvailable ? "!" : "").Value(() => pickup.IsAvailable);
    }
}
