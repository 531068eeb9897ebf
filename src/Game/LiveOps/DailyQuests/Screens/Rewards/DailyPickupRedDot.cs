namespace Spindrift.LiveOps;

/// <summary>Shows its object as a badge while the free pickup is available.</summary>
public sealed class DailyPickupRedDot : Component
{
    protected override void Wake()
    {
        if (Resolver.Find<IDailyPickupAvailability>() is not { } pickup) return;
        var badge = Object.Get<Badge>() ?? Object.AddNew<Badge>();
        this.Follow(() => badge.Text = pickup.IsAvailable ? "!" : "").Value(() => pickup.IsAvailable);
    }
}
