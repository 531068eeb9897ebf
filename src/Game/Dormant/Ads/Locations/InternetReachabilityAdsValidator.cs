using Spindrift.Ads;

namespace Spindrift.Dormant;

/// <summary>Allows ads only while the provider can be reached.</summary>
public sealed class InternetReachabilityAdsValidator : BaseAdsValidator
{
    public override AdValidationResult Validate() => ValidIf(NetWatch.Instance.IsReachable);

    protected override void Initialize() => NetWatch.Instance.Changed += Check;

    protected override void Release() => NetWatch.Instance.Changed -= Check;
}
