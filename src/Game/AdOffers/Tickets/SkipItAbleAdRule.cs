using Spindrift.Ads;
using Spindrift.Shop;

namespace Spindrift.AdOffers;

/// <summary>Lets tickets replace the ads at the location of its validator.</summary>
public sealed class SkipItAbleAdRule : AbstractAdLocationProviderRule
{
    public required AdsAvailabilityValidator validator;
    public NotAvailableStrategy notAvailableStrategy;
    public string flyingPresetName = "";

    public override IEnumerator Init() => validator.Init();

    public override IAd GetAd(
        AdvertisementManager manager, Action<AdShowResult, bool> watchResult,
        IEnumerable<IValueObservable<AdValidationResult>> commonValidators)
    {
        var skip = Resolver.Need<RemoveAdsHandler>();
        var ad = new SkipItAbleAd(manager, new CompositeAdValidator(validator, commonValidators), watchResult, skip, notAvailableStrategy);
        ad.SetFlyingPreset(flyingPresetName);
        skip.MarkAsSkipable(ad, true);
        return ad;
    }
}
