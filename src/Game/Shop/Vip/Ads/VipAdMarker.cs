using Spindrift.Ads;

namespace Spindrift.Shop;

/// <summary>
/// Refreshes an ad button when an ad has loaded or gone, when VIP begins or ends, and when the daily limit is reached or reset. The crown
/// card, grey while the button is off, is drawn by <see cref="AdLook.ShowAd"/>.
/// </summary>
public sealed class VipAdMarker(Action show) : Component
{
    readonly PrivilegesManager? _privileges = Resolver.Find<PrivilegesManager>();
    readonly AdvertisementManager? _ads = Resolver.Find<AdvertisementManager>();

    public void Refresh() => show();

    protected override void Enable()
    {
        _privileges?.Changed += Refresh;
        _ads?.ReadinessChanged += Refresh;
        VipRewardLimits.Changed += Refresh;
    }

    protected override void Disable()
    {
        _privileges?.Changed -= Refresh;
        _ads?.ReadinessChanged -= Refresh;
        VipRewardLimits.Changed -= Refresh;
    }
}
