using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>A handler that is passed to its users directly and not registered as a service.</summary>
public sealed class CustomRemoveAdsHandler : RemoveAdsHandler
{
    protected override void RegisterComponent() { }
}
