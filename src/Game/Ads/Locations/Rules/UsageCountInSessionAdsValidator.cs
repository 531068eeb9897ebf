/*
 * Refuses once the location's ads in the current session reach usageCountInSession: 2 allows two
 * ads, 0 none.
 */
namespace Spindrift.Ads;

public sealed class UsageCountInSessionAdsValidator : BaseAdsValidator
{
    public override AdValidationResult Validate()
    {
        var ads = new AdQuery { Location = parameters.location, Session = AdAudience.Session };
        return ValidIf(ads.Count(AdAudience.Profile.AdvertisementModels) < parameters.usageCountInSession);
    }
}
