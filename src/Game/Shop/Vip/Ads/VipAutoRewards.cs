using Spindrift.Reports;

namespace Spindrift.Shop;

/// <summary>What a run knows of VIP. It remembers a payout for a moment, so that it is not reported as a watched ad.</summary>
public sealed class VipAutoRewards : IVipAutoRewards
{
    public const float GrantedWindowSeconds = 10;

    /// <summary>When each placement last paid.</summary>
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
