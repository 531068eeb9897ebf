using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>
/// The one look at whether ads can be reached, for all who want to hear of a change. The provider has the word, since not every one
/// needs the internet. It is made when somebody first asks.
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
