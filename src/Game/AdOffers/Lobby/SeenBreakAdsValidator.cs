using Spindrift.Ads;

namespace Spindrift.AdOffers;

/// <summary>Allows an offer only for players who have seen an interstitial, or have bought them off.</summary>
public sealed class SeenBreakAdsValidator(NoAdsDataManager noAds) : BaseAdsValidator
{
    public override AdValidationResult Validate() =>
        noAds.IsBought || noAds.CheckInterstitialCondition || Resolver.Find<IInterstitialManager>()?.BoughtNoAds() == true
            ? AdValidationResult.Valid
            : AdValidationResult.UnknownNotValid;
}
