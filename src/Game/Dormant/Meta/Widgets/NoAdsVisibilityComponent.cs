using Spindrift.AdOffers;

namespace Spindrift.Dormant;

/// <summary>Shows some objects once ads have been bought off, and others until then.</summary>
public sealed class NoAdsVisibilityComponent : Component
{
    /// <summary>Objects to show and hide. Its own object may be one of them, since it keeps listening while inactive.</summary>
    public OnOffObjects noAds = new();

    NoAdsDataManager? manager;

    protected override void Start()
    {
        manager = Resolver.Find<NoAdsDataManager>();
        manager?.NoAdsBoughtEvent += SetView;
        SetView();
    }

    protected override void Destroyed() => manager?.NoAdsBoughtEvent -= SetView;

    void SetView() => noAds.SetStatus(manager is { IsBought: true });
}
