using Spindrift.Ads;

namespace Spindrift.AdOffers;

/// <summary>Keeps an offer from newcomers: the player has had their first break, or has bought them off.</summary>
public sealed class SeenBreakAdsValidator(NoAdsDataManager noAds) : BaseAdsValidator
{
    public override AdValidationResult Validate() =>
        noAds.IsBought || noAds.CheckInterstitialCondition || Resolver.Find<IInterstitialManager>()?.BoughtNoAds() == true
            ? AdValidationResult.Valid
            : AdValidationResult.UnknownNotValid;
}
