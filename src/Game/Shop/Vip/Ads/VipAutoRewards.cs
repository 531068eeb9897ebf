using Spindrift.Reports;

namespace Spindrift.Shop;

/// <summary>Tells runs about VIP rewards. It remembers each payout for a moment, so that it is not reported as a watched ad.</summary>
public sealed class VipAutoRewards : IVipAutoRewards
{
    public const float GrantedWindowSeconds = 10;

    /// <summary>Time of each placement's last payout.</summary>
    sealed class Shared : Dictionary<string, double>;

    public bool Active => VipAd.Active;

    public static void Granted(string placement)
    {
        Game.Shared<Shared>()[placement] = Time.UnscaledNow;
        AnalyticSender.Instance?.VipAutoReward(placement);
    }

    public bool ConsumeGranted(string placement) =>
        Game.Shared<Shared>().Remove(placement, out var paidAt) && Time.UnscaledNow - paidAt <= GrantedWindowSeconds;

    public bool IsLimited(string placement) => VipRewardLimits.IsLimited(placement);
}
