using Spindrift.AdOffers;

namespace Spindrift.Dormant;

/// <summary>Lets the offer to remove the ads read its state, where there is such an offer.</summary>
public sealed class NoAdsDataManagerIniter : Component
{
    protected override void Start()
    {
        if (Resolver.Find<NoAdsDataManager>() is { } manager) Run(manager.Init());
    }
}
