using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>
/// Raises an event when ads become reachable or unreachable. It asks the ad provider, since not every one needs the internet. The instance
/// is created on first use.
/// </summary>
public sealed class NetWatch : Component
{
    public event Action? Changed;

    public static NetWatch Instance => Resolver.Find<NetWatch>() ?? Services.Add(new NetWatch());

    public bool IsReachable { get; private set; }

    static bool Look() => Resolver.Need<AdvertisementManager>().ActiveProvider.IsReachable;

    protected override void Wake() => IsReachable = Look();

    protected override void Update()
    {
        if (Look() == IsReachable) return;
        IsReachable = !IsReachable;
        Events.Tell(Changed);
    }
}
