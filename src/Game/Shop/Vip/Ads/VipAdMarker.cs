namespace Spindrift.Shop;

/// <summary>
/// On an ad's button: has it drawn anew when VIP begins or ends, and when the day's payouts run out or come back. The crown card,
/// grey while the button is off, is <see cref="PushButton.ShowAd"/>'s.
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
