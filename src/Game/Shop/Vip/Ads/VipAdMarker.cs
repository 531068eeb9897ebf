namespace Spindrift.Shop;

/// <summary>
/// Refreshes an ad button when VIP begins or ends and when the daily limit is reached or reset. The crown card, grey while the button is
/// off, is drawn by <see cref="AdLook.ShowAd"/>.
/// </summary>
public sealed class VipAdMarker(Action show) : Component
{
    readonly PrivilegesManager? _privileges = Resolver.Find<PrivilegesManager>();

    public void Refresh() => show();

    protected override void Enable()
    {
        _privileges?.Changed += Refresh;
        VipRewardLimits.Changed += Refresh;
    }

    protected override void Disable()
    {
        _privileges?.Changed -= Refresh;
        VipRewardLimits.Changed -= Refresh;
    }
}
