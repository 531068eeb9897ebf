using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.Dormant;

/// <summary>Wraps the special ads of another rule so that they pay VIPs without being shown.</summary>
public sealed class VipAdRule(AbstractAdLocationProviderRule inner) : AbstractAdLocationProviderRule
{
    public override IEnumerator Init() => inner.Init();

    public override IAd GetAd(
        AdvertisementManager manager, Action<AdShowResult, bool> watchResult,
        IEnumerable<IValueObservable<AdValidationResult>> commonValidators) =>
        VipAd.WithLimits(inner.GetAd(manager, watchResult, commonValidators), watchResult);

    protected override void Wake()
    {
        if (inner.Object is null) Object.Add(inner);
    }
}
