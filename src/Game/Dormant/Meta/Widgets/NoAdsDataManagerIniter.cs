using Spindrift.AdOffers;

namespace Spindrift.Dormant;

/// <summary>Initializes the offer to remove ads, if there is one.</summary>
public sealed class NoAdsDataManagerIniter : Component
{
    protected override void Start()
    {
        if (Resolver.Find<NoAdsDataManager>() is { } manager) Run(manager.Init());
    }
}
